import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { Touchable } from '@/ui/kit/Touchable';
import { tracked } from '@/ui/kit/tracked';

type Kind = 'SELECT' | 'DESELECT';

export interface ItemSelectorProps<T> {
  items: readonly T[];
  /** By position: whether the item is drawn as selected. */
  selected: readonly boolean[];
  selectedItem: (item: T, index: number) => ReactNode;
  deselectedItem: (item: T, index: number) => ReactNode;
  /** Called on every tap; the screen decides what it changes. */
  onSelect?: (item: T, index: number) => void;
  trackingData?: TrackingData;
  /** Returns the tracking data of a tap, used instead of `trackingData`. */
  trackingDataOnSelect?: (kind: Kind, item: T, index: number) => TrackingData | undefined;
  style?: StyleProp<ViewStyle>;
}

function nameOf(item: unknown, index: number): string {
  const { label, name } =
    typeof item === 'object' && item !== null ? (item as { label?: unknown; name?: unknown }) : {};
  return String(label || name || index);
}

/**
 * A row of items of which some are selected. The caller renders each item in both states. Kept, although no screen uses
 * it today.
 */
export function ItemSelector<T>({
  items,
  selected,
  selectedItem,
  deselectedItem,
  onSelect,
  trackingData,
  trackingDataOnSelect,
  style,
}: ItemSelectorProps<T>) {
  const eventOf = (kind: Kind, item: T, index: number): TrackingData | undefined => {
    if (trackingDataOnSelect) return { eventName: EVENT_SELECTOR_CLICKED, ...trackingDataOnSelect(kind, item, index) };
    if (!trackingData) return undefined;
    if (!trackingData.extraInfo) return { eventName: EVENT_SELECTOR_CLICKED };
    return tracked(EVENT_SELECTOR_CLICKED, { label: nameOf(item, index), type: kind }, trackingData);
  };
  return (
    <View style={[{ flexDirection: 'row', justifyContent: 'center' }, style]}>
      {items.map((item, index) => {
        const isSelected = Boolean(selected[index]);
        return (
          <Touchable
            accessibilityLabel={typeof item === 'string' ? item : undefined}
            aria-pressed={isSelected}
            // biome-ignore lint/suspicious/noArrayIndexKey: an item is identified by its index
            key={index}
            onPress={() => onSelect?.(item, index)}
            trackingData={eventOf(isSelected ? 'SELECT' : 'DESELECT', item, index)}
          >
            {isSelected ? selectedItem(item, index) : deselectedItem(item, index)}
          </Touchable>
        );
      })}
    </View>
  );
}
