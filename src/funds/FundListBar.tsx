import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomBar, Divider, Icon, Spinner, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface FundListBarProps {
  filterCount: number;
  onFilter: () => void;
  /** Label of the current order, if there is one. */
  order?: string;
  onSort: () => void;
  /** Shows both buttons in the accent colour, even without a filter and an order. */
  isAccent?: boolean;
  /** The button whose change is still loading. */
  busy?: 'filter' | 'sort';
  /** Further properties of the analytics events. */
  extraInfo?: object;
  /** Whether taps are not recorded in analytics. */
  isSilent?: boolean;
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

/** The bar below a list, with the buttons for its filter and its order. */
export function FundListBar(props: FundListBarProps) {
  const { filterCount, onFilter, order, onSort, isAccent = false, busy, extraInfo, isSilent = false } = props;
  const theme = useTheme();
  const isFiltered = filterCount > 0;
  const tracking = (label: string) =>
    isSilent ? undefined : { eventName: EVENT_BUTTON_CLICKED, extraInfo: { label, ...extraInfo } };
  const colorsOf = (isChosen: boolean) =>
    isChosen || isAccent
      ? ({ icon: 'active', text: Color.CtaText2 } as const)
      : ({ icon: 'inactive', text: Color.Text3 } as const);
  const filter = colorsOf(isFiltered);
  const sort = colorsOf(Boolean(order));
  return (
    <BottomBar>
      <View style={styles.halves}>
        <Touchable onPress={onFilter} style={styles.half} trackingData={tracking('Filter')}>
          <Icon name="filter" size={20} type={filter.icon} />
          <TextView color={filter.text} type={TextType.Action}>
            Filter
          </TextView>
          {isFiltered ? (
            <View style={[styles.badge, { backgroundColor: theme[Color.Primary] }]}>
              <TextView color={Color.ContrastText} type={TextType.Tag}>
                {filterCount}
              </TextView>
            </View>
          ) : null}
          {busy === 'filter' ? <Spinner /> : null}
        </Touchable>
        <Divider isVertical style={styles.line} />
        <Touchable onPress={onSort} style={styles.half} trackingData={tracking('Sort')}>
          <Icon name="sort" size={20} type={sort.icon} />
          <TextView color={sort.text} numberOfLines={1} style={styles.label} type={TextType.Action}>
            {order ?? 'Sort by'}
          </TextView>
          {busy === 'sort' ? <Spinner /> : null}
        </Touchable>
      </View>
    </BottomBar>
  );
}
