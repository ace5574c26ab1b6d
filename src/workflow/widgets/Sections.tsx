import { useState } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { DrawAll, useExtraInfo, useStyle, type WidgetProps } from './Draw';

export function Sections({ component }: WidgetProps<'Accordion'>) {
  const [open, setOpen] = useState(component.expandedIndexes ?? [0]);
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const toggle = (index: number) =>
    setOpen(open.includes(index) ? open.filter((each) => each !== index) : [...open, index]);
  return (
    <View style={style}>
      {component.items.map(([title, components], index) => {
        const isOpen = open.includes(index);
        return (
          <View key={title}>
            <Touchable
              accessibilityLabel={title}
              aria-expanded={isOpen}
              onPress={() => toggle(index)}
              style={{ flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight }}
              trackingData={{
                eventName: EVENT_ICON_CLICKED,
                extraInfo: { header: title, state: isOpen ? 0 : 1, ...extraInfo },
              }}
            >
              <TextView style={{ flex: 1 }} type={TextType.Headline4}>
                {title}
              </TextView>
              <Icon color={Color.ActiveIcon} name={isOpen ? 'chevron-up' : 'chevron-down'} />
            </Touchable>
            {isOpen ? (
              <View
                style={{
                  gap: DIMENS.margin,
                  paddingTop: DIMENS.mediumPadding,
                  paddingBottom: DIMENS.largePadding,
                }}
              >
                {DrawAll({ components })}
              </View>
            ) : null}
            <Divider />
          </View>
        );
      })}
    </View>
  );
}
