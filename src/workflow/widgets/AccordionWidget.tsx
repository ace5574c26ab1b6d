import { View } from 'react-native';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { recordPress } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { Accordion } from '@/ui/widgets/Accordion';
import { DrawAll, useExtraInfo, useStyle, type WidgetProps } from './Draw';

export function AccordionWidget({ component }: WidgetProps<'Accordion'>) {
  const { expandedIndexes = [0] } = component;
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  return (
    <View style={style}>
      {component.items.map(([title, components], index) => (
        <Accordion
          key={title}
          onToggle={(open) =>
            recordPress({
              eventName: EVENT_ICON_CLICKED,
              extraInfo: { header: title, state: open ? 1 : 0, ...extraInfo },
            })
          }
          open={expandedIndexes.includes(index)}
          title={title}
        >
          <View style={{ gap: DIMENS.margin, paddingTop: DIMENS.mediumPadding, paddingBottom: DIMENS.largePadding }}>
            {DrawAll({ components })}
          </View>
        </Accordion>
      ))}
    </View>
  );
}
