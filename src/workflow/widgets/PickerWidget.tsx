import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Picker, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Selector } from '@/ui/widgets/Selector';
import type { Choice, FieldComponent, PickerComponent } from '../types';
import { fieldSpace, useDrawing, useExtraInfo, useStored, useStyle, type WidgetProps } from './Draw';
import { useErrorPlace } from './firstError';

interface ChoiceProps {
  component: FieldComponent | PickerComponent;
  items: Choice[];
}

/** The index of the chosen item, the function that chooses another, and the message until the user has done so. */
function useChoice({ component, items }: ChoiceProps) {
  const drawing = useDrawing();
  const held = useStored(component.node) ?? null;
  return {
    chosen: items.findIndex(({ value }) => value === held),
    choose: (index: number) => void drawing.enter(component, items[index]?.value ?? null),
    error: drawing.typed.has(component.node) ? undefined : component.errorText,
  };
}

export function DropDown({ component, items }: ChoiceProps) {
  const { chosen, choose, error } = useChoice({ component, items });
  const extraInfo = useExtraInfo(component);
  return (
    <Picker
      data={items.map(({ label }) => label)}
      enabled={!component.disabled}
      error={error}
      onValueChange={(_, index) => choose(index)}
      prompt="Select"
      selectedValue={chosen}
      title={component.title}
      trackingData={{ extraInfo }}
    />
  );
}

/** The choices side by side, below their title. */
function Segments({ component, items }: ChoiceProps) {
  const { chosen, choose, error } = useChoice({ component, items });
  const extraInfo = useExtraInfo(component);
  return (
    <View style={{ gap: DIMENS.mediumMargin }}>
      {component.title ? <TextView type={TextType.Body3}>{component.title}</TextView> : null}
      <Selector
        block
        items={items.map(({ label }) => label)}
        onSelect={choose}
        selecteIndex={chosen}
        trackingData={{ extraInfo }}
      />
      {error ? (
        <TextView color={Color.Error} type={TextType.Body3}>
          {error}
        </TextView>
      ) : null}
    </View>
  );
}

export function PickerWidget({ component }: WidgetProps<'Picker'>) {
  const style = useStyle(component.style);
  const { items = [], pickerType, description } = component;
  const Choices = pickerType === 'Selector' ? Segments : DropDown;
  const place = useErrorPlace(component);
  return (
    <View collapsable={false} ref={place} style={[{ gap: DIMENS.smallMargin }, fieldSpace, style]}>
      <Choices component={component} items={items} />
      {description ? (
        <TextView color={Color.Text4} type={TextType.Tag}>
          {description}
        </TextView>
      ) : null}
    </View>
  );
}
