import { StyleSheet, View } from 'react-native';
import { useGetRecentFundsQuery } from '@/api/documents/localState.generated';
import { recentFunds } from '@/api/localState';
import { persistNow } from '@/api/persistor';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordPress } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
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
function RecentSearch({ onClear, onPress }: RecentSearchProps) {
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

const TrendingFunds = ({ onPress }: Pick<RecentSearchProps, 'onPress'>) => (
  <View style={styles.list}>
    <TextView type={TextType.Headline4}>Top Trending</TextView>
    {trendingFunds.map(({ productId, fundName }) => (
      <FundRow icon="trending-up" key={productId} name={fundName} onPress={() => onPress(productId, fundName)} />
    ))}
  </View>
);

/** Shown before the user searches for anything: the funds that they have opened last, and trending ones. */
export function StartLists({ isVirtualInvestment }: { isVirtualInvestment: 0 | 1 }) {
  const navigation = useNavigation();
  const open = (category: string) => (productId: number, fundName: string, isinCode?: string, planType?: string) => {
    const extraInfo = { label: 'Fund Card', category, productId, fundName, isVirtualInvestment };
    recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo });
    navigateToFundPage(navigation, productId, fundName, 'NORMAL_FUND', isinCode, planType);
  };
  const clear = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Clear' } });
    recentFunds.write({ funds: [] });
    persistNow();
  };
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <RecentSearch onClear={clear} onPress={open('Recent Searches')} />
      <TrendingFunds onPress={open('Trending')} />
    </ScrollView>
  );
}
