import { StyleSheet, View } from 'react-native';
import { useGetRandomQuoteQuery } from '@/funds/older/documents.generated';
import { DIMENS } from '@/ui/theme/dimens';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QuoteCard } from '@/ui/widgets/QuoteCard';

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', padding: DIMENS.largePadding, gap: DIMENS.marginMedium },
});

/** Each page loads its own quote, and shows none if that fails. */
export function HoldingQuote() {
  const { data, error } = useGetRandomQuoteQuery({ fetchPolicy: 'no-cache' });
  const quote = data?.getRandomQuotes;
  if (data || error) return <QuoteCard author={quote?.author} text={quote?.text} type={quote?.quoteType} />;
  return (
    <View style={styles.waiting}>
      <Placeholder style={{ width: 24 }} />
      <Placeholder style={{ width: '80%' }} />
      <Placeholder style={{ width: '60%' }} />
    </View>
  );
}
