import { StyleSheet, View } from 'react-native';
import { useGetRecentFundsQuery } from '@/api/documents/localState.generated';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { trendingFunds } from './trendingFunds';

const styles = StyleSheet.create({
  list: { paddingTop: DIMENS.margin, paddingHorizontal: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium, paddingVertical: DIMENS.paddingMedium },
  name: { flex: 1 },
});

const FundRow = ({ icon, name, onPress }: { icon: string; name: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.row}>
    <Icon name={icon} size={20} />
    <TextView color={Color.Text3} numberOfLines={2} style={styles.name} type={TextType.Subtitle2}>
      {name}
    </TextView>
  </Touchable>
);

interface RecentSearchProps {
  onClear: () => void;
  onPress: (productId: number, fundName: string, isinCode?: string, planType?: string) => void;
}

/** The funds that were opened last; nothing while there are none. */
export function RecentSearch({ onClear, onPress }: RecentSearchProps) {
  const funds = useGetRecentFundsQuery().data?.recentFunds?.funds ?? [];
  if (funds.length === 0) return null;
  return (
    <View style={styles.list}>
      <View style={styles.head}>
        <TextView style={styles.title} type={TextType.Headline4}>
          Recent Searches
        </TextView>
        <Touchable hitSlop={12} onPress={onClear}>
          <TextView color={Color.Primary} type={TextType.H3}>
            Clear
          </TextView>
        </Touchable>
      </View>
      {funds.map(({ productId, fundName, isinCode, planType }) =>
        productId && fundName ? (
          <FundRow
            icon="clock"
            key={productId}
            name={fundName}
            onPress={() => onPress(productId, fundName, isinCode ?? undefined, planType ?? undefined)}
          />
        ) : null,
      )}
    </View>
  );
}

export const TrendingFunds = ({ onPress }: Pick<RecentSearchProps, 'onPress'>) => (
  <View style={styles.list}>
    <TextView type={TextType.Headline4}>Top Trending</TextView>
    {trendingFunds.map(({ productId, fundName }) => (
      <FundRow icon="trending-up" key={productId} name={fundName} onPress={() => onPress(productId, fundName)} />
    ))}
  </View>
);
