import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { tracked } from '@/ui/kit/tracked';
import { DIMENS } from '@/ui/theme/dimens';

export interface ExpandableListProps<T> {
  items: readonly T[];
  keyOf: (item: T) => string | number;
  /** `isLast` is true for the last visible item, which needs no line below it. */
  renderItem: (item: T, isLast: boolean) => ReactNode;
  /** How many items are shown at first. A list with no more than that has no link. */
  first?: number;
  /** Texts of the link: while the rest is hidden, and while it is shown. */
  links?: readonly [string, string];
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: DIMENS.actionableHeight,
    paddingHorizontal: DIMENS.padding,
    gap: DIMENS.mediumMargin,
  },
});

/** The first items of a list, with a link that shows the others, too. The caller adds the space between them. */
export function ExpandableList<T>({
  items,
  keyOf,
  renderItem,
  first = 3,
  links = ['View All', 'View Less'],
  trackingData,
}: ExpandableListProps<T>) {
  const [isOpen, setOpen] = useState(false);
  const shown = isOpen ? items : items.slice(0, first);
  const label = links[isOpen ? 1 : 0];
  return (
    <>
      {shown.map((item, index) => (
        <Fragment key={keyOf(item)}>{renderItem(item, index === shown.length - 1)}</Fragment>
      ))}
      {items.length > first ? (
        <Touchable
          aria-expanded={isOpen}
          onPress={() => {
            recordEvent(tracked(EVENT_TEXT_CLICKED, { label }, trackingData));
            setOpen(!isOpen);
          }}
          style={styles.link}
        >
          <TextView color={Color.Primary} type={TextType.Action}>
            {label}
          </TextView>
          <Icon name={isOpen ? 'up' : 'down'} size={8} type="active" />
        </Touchable>
      ) : null}
    </>
  );
}
