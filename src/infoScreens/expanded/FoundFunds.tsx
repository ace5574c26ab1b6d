import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { searchFunds } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { ALGOLIA_FUND_INDEX } from '@/services/searchIndexes';
import { TextView, Touchable } from '@/ui/kit';
import { QueryView } from '@/ui/widgets/QueryView';
import { FundRatingItem } from './FundRatingItem';

const SHOWN = 3;
const BUYABLE = [['enabled:true'], ['purchaseMode:DIRECT']];

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});

/** The first search results for a text, with a link to all of them. */
export function FoundFunds({ title, text }: { title: string; text: string }) {
  const navigation = useNavigation();
  const funds = useLatestResponse(() => searchFunds(ALGOLIA_FUND_INDEX, BUYABLE, { text, hitsPerPage: SHOWN }));
  useEffect(() => void funds.load(), [text, funds.load]);
  return (
    <QueryView onRetry={funds.load} query={funds}>
      {(found) => (
        <View>
          <View style={styles.head}>
            <TextView accessibilityRole="header" color={Color.Primary} type={TextType.H3}>
              {title}
            </TextView>
            <Touchable
              hitSlop={12}
              onPress={() => navigation.push(RouteNames.SEARCH_ROUTE, { autoFocus: true, preloadSearchText: text })}
            >
              <TextView color={Color.Primary} type={TextType.H3}>
                View all
              </TextView>
            </Touchable>
          </View>
          {found.map((fund) => (
            <FundRatingItem fund={fund} isClickable key={fund.productId} />
          ))}
        </View>
      )}
    </QueryView>
  );
}
