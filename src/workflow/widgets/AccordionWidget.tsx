import { useRef } from 'react';
import { View } from 'react-native';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { recordPress } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { Accordion } from '@/ui/widgets/Accordion';
import { findComponent } from '../components';
import type { Component } from '../types';
import { DrawAll, useExtraInfo, useStyle, type WidgetProps } from './Draw';

const hasError = ({ errorText }: Component) => Boolean(errorText);

export function AccordionWidget({ component }: WidgetProps<'Accordion'>) {
  const { expandedIndexes = [0] } = component;
  const extraInfo = useExtraInfo(component);
  /** They stay open when the user corrects the error. */
  const faulty = useRef(new Set<number>()).current;
  component.items.forEach(([, components], index) => {
    if (findComponent(components, hasError)) faulty.add(index);
  });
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
          open={expandedIndexes.includes(index) || faulty.has(index)}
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
