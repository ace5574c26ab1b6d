import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Picker, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { Choice, FieldComponent, PickerComponent } from '../types';
import { fieldSpace, useDrawing, useExtraInfo, useStored, useStyle, type WidgetProps } from './Draw';

interface ChoiceProps {
  component: FieldComponent | PickerComponent;
  items: Choice[];
}

function useChoice({ component, items }: ChoiceProps) {
  const drawing = useDrawing();
  const held = useStored(component.node) ?? null;
  return {
    chosen: items.findIndex(({ value }) => value === held),
    choose: (index: number) => void drawing.enter(component, items[index]?.value ?? null),
  };
}

export function DropDown({ component, items }: ChoiceProps) {
  const { chosen, choose } = useChoice({ component, items });
  const extraInfo = useExtraInfo(component);
  return (
    <Picker
      data={items.map(({ label }) => label)}
      enabled={!component.disabled}
      error={component.errorText}
      onValueChange={(_, index) => choose(index)}
      prompt="Select"
      selectedValue={chosen}
      title={component.title}
      trackingData={{ extraInfo }}
    />
  );
}

/** The choices side by side, under the title. */
function Segments({ component, items }: ChoiceProps) {
  const theme = useTheme();
  const { chosen, choose } = useChoice({ component, items });
  const extraInfo = useExtraInfo(component);
  return (
    <View style={{ gap: DIMENS.mediumMargin }}>
      {component.title ? <TextView type={TextType.Body3}>{component.title}</TextView> : null}
      <View accessibilityRole="radiogroup" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin }}>
        {items.map(({ label }, index) => {
          const isChosen = index === chosen;
          return (
            <Touchable
              accessibilityRole="radio"
              accessibilityState={{ checked: isChosen }}
              disabled={component.disabled}
              key={label}
              onPress={() => choose(index)}
              style={{
                minWidth: 80,
                minHeight: 40,
                alignItems: 'center',
                justifyContent: 'center',
                paddingHorizontal: DIMENS.padding,
                borderRadius: DIMENS.borderRadius,
                borderWidth: 1,
                borderColor: theme[isChosen ? Color.Primary : Color.Border1],
                backgroundColor: theme[isChosen ? Color.BG27 : Color.BG3],
              }}
              trackingData={{ eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label, ...extraInfo } }}
            >
              <TextView color={isChosen ? Color.Primary : Color.Text2} type={TextType.Action}>
                {label}
              </TextView>
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

export function Selection({ component }: WidgetProps<'Picker'>) {
  const style = useStyle(component.style);
  const { items = [], pickerType, description } = component;
  const Choices = pickerType === 'Selector' ? Segments : DropDown;
  return (
    <View style={[{ gap: DIMENS.smallMargin }, fieldSpace, style]}>
      <Choices component={component} items={items} />
      {description ? (
        <TextView color={Color.Text4} type={TextType.Tag}>
          {description}
        </TextView>
      ) : null}
    </View>
  );
}
