import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomBar, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface FundListBarProps {
  filterCount: number;
  onFilter: () => void;
  /** Label of the current order, if there is one. */
  order?: string;
  onSort: () => void;
}

const BADGE = 18;

const styles = StyleSheet.create({
  halves: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  half: {
    flex: 1,
    flexDirection: 'row',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    paddingHorizontal: DIMENS.mediumPadding,
  },
  label: { flexShrink: 1 },
  badge: { width: BADGE, height: BADGE, borderRadius: BADGE / 2, alignItems: 'center', justifyContent: 'center' },
  line: { marginVertical: DIMENS.marginMedium },
});

const tracking = (label: string) => ({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label } });

/** Filter and order of a list, at its foot. */
export function FundListBar({ filterCount, onFilter, order, onSort }: FundListBarProps) {
  const theme = useTheme();
  const isFiltered = filterCount > 0;
  return (
    <BottomBar showShadow>
      <View style={styles.halves}>
        <Touchable onPress={onFilter} style={styles.half} trackingData={tracking('Filter')}>
          <Icon name="filter" size={20} type={isFiltered ? 'active' : 'inactive'} />
          <TextView color={isFiltered ? Color.CtaText2 : Color.Text3} type={TextType.Action}>
            Filter
          </TextView>
          {isFiltered ? (
            <View style={[styles.badge, { backgroundColor: theme[Color.Primary] }]}>
              <TextView color={Color.ContrastText} type={TextType.Tag}>
                {filterCount}
              </TextView>
            </View>
          ) : null}
        </Touchable>
        <Divider isVertical style={styles.line} />
        <Touchable onPress={onSort} style={styles.half} trackingData={tracking('Sort')}>
          <Icon name="sort" size={20} type={order ? 'active' : 'inactive'} />
          <TextView
            color={order ? Color.CtaText2 : Color.Text3}
            numberOfLines={1}
            style={styles.label}
            type={TextType.Action}
          >
            {order ?? 'Sort by'}
          </TextView>
        </Touchable>
      </View>
    </BottomBar>
  );
}
