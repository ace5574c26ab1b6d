import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_TILES_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import type { FundFilters } from '@/services/fundFilter';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { chipsOf } from './filters';

interface SelectedSearchFiltersProps {
  filters: FundFilters;
  onFilterRemoved: (filters: FundFilters) => void;
  onMoreFilters: () => void;
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  row: { gap: DIMENS.mediumMargin, paddingHorizontal: DIMENS.margin, paddingVertical: DIMENS.mediumPadding },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: DIMENS.roundedButtonHeight,
    paddingHorizontal: DIMENS.padding,
    borderRadius: DIMENS.roundedButtonHeight / 2,
  },
});

/** The active filters. A tap on one removes it. */
export function SelectedSearchFilters({ filters, onFilterRemoved, onMoreFilters }: SelectedSearchFiltersProps) {
  const theme = useTheme();
  return (
    <ScrollView
      contentContainerStyle={styles.row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
    >
      {chipsOf(filters).map(({ label, icon, rest }) => (
        <Touchable
          accessibilityLabel={`Remove ${label}`}
          key={label}
          onPress={() => onFilterRemoved(rest)}
          style={[styles.chip, { borderWidth: 1, borderColor: theme[Color.Primary] }]}
          trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label, status: 'Removed' } }}
        >
          {icon ? <Icon color={Color.BG38} name={icon} size={16} /> : null}
          <TextView color={Color.Primary} type={TextType.Action}>
            {label}
          </TextView>
          <Icon name="close-02" size={16} type="active" />
        </Touchable>
      ))}
      <Touchable
        onPress={() => {
          recordPress({ eventName: EVENT_TILES_CLICKED, extraInfo: { label: 'More filters' } });
          onMoreFilters();
        }}
        style={[styles.chip, { backgroundColor: theme[Color.InputBg] }]}
        trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'More filters' } }}
      >
        <TextView color={Color.Text4} type={TextType.Body}>
          More filters...
        </TextView>
      </Touchable>
    </ScrollView>
  );
}
