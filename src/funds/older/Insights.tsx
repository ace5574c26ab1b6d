import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetInsightsQuery } from './documents.generated';
import { getHighestRating, getRatingLabel } from './insights';

const styles = StyleSheet.create({
  none: { height: 300, alignItems: 'center', justifyContent: 'center', gap: DIMENS.mediumMargin, padding: 24 },
  centred: { textAlign: 'center' },
  list: { padding: DIMENS.padding, paddingTop: 0 },
  entry: { marginTop: DIMENS.largeMargin, gap: DIMENS.mediumMargin },
});

const None = () => (
  <View style={styles.none}>
    <Icon name="bulb" size={24} type="inactive" />
    <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
      Oops! We do not have enough data to give an actionable insight for this fund.
    </TextView>
  </View>
);

interface InsightsProps {
  isin: string;
  /** Called with the label of the fund's best rating. */
  onHighlightAvailable: (label: string) => void;
}

/** The server's insights about the fund, one for each rating. */
export function Insights({ isin, onHighlightAvailable }: InsightsProps) {
  const query = useGetInsightsQuery({ variables: { isin }, fetchPolicy: 'cache-and-network' });
  const insights = query.data?.insights;
  useEffect(() => {
    const highlight = insights && getHighestRating(insights);
    if (highlight) onHighlightAvailable(highlight);
  }, [insights]);
  return (
    <QueryView query={query} waiting={<None />}>
      {({ insights: list }) =>
        list?.length ? (
          <View style={styles.list}>
            {list.map(({ ratingType, fundText }) => (
              <View key={ratingType} style={styles.entry}>
                <TextView type={TextType.Headline4}>{getRatingLabel(ratingType)}</TextView>
                <TextView color={Color.Text3} type={TextType.Body}>
                  {fundText}
                </TextView>
              </View>
            ))}
          </View>
        ) : (
          <None />
        )
      }
    </QueryView>
  );
}
