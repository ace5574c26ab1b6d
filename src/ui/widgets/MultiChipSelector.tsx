import { View } from 'react-native';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { Chip } from '@/ui/kit/Chip';
import { tracked } from '@/ui/kit/tracked';
import { DIMENS } from '@/ui/theme/dimens';

export interface MultiChipSelectorProps {
  items: readonly { key: string; label: string }[];
  /** Keys of the selected items. */
  selectedItems: readonly string[];
  onItemClicked?: (key: string, isSelected: boolean) => void;
  /** The chips share the row's width. */
  block?: boolean;
  trackingData?: TrackingData;
}

/** Chips of which any number may be chosen. */
export function MultiChipSelector({
  items,
  selectedItems,
  onItemClicked,
  block = false,
  trackingData,
}: MultiChipSelectorProps) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: block ? 'nowrap' : 'wrap', gap: DIMENS.mediumMargin }}>
      {items.map(({ key, label }) => {
        const isSelected = selectedItems.includes(key);
        return (
          <View key={key} style={block && { flex: 1 }}>
            <Chip
              isSelected={isSelected}
              label={label}
              onPress={() => onItemClicked?.(key, !isSelected)}
              style={{ paddingHorizontal: DIMENS.paddingMedium }}
              trackingData={tracked(EVENT_SELECTOR_CLICKED, { label }, trackingData)}
            />
          </View>
        );
      })}
    </View>
  );
}
