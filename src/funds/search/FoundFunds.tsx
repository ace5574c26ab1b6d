import { StyleSheet, View } from 'react-native';
import { NoFunds } from '@/funds/NoFunds';
import { TextType } from '@/names/textTypes';
import { Spinner, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { Waiting } from '@/ui/widgets/QueryView';
import { FundList, type FundListProps } from './FundList';
import type { FundSearch } from './useFundSearch';

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: DIMENS.margin },
});

export function Searching() {
  return (
    <LiveRegion style={styles.centred}>
      <Spinner isSilent size="large" />
      <TextView type={TextType.Body}>Loading...</TextView>
    </LiveRegion>
  );
}

type RowProps = Pick<FundListProps, 'mode' | 'ticked' | 'onTick' | 'onPress'>;

interface FoundFundsProps extends RowProps {
  search: FundSearch;
  /** Whether the user is still typing, so that another search will follow. */
  isTyping: boolean;
}

/** The result of a search: the funds, an error, or a note that there are none. */
export function FoundFunds({ search, isTyping, ...rows }: FoundFundsProps) {
  const { text, filters, isFiltered, results, isWaiting } = search;
  if (results.failed && !isTyping) return <ErrorLoading onReload={() => search.search(text, filters)} />;
  if (isWaiting || !results.items || (isTyping && !results.items.length)) {
    return (
      <Waiting>
        <Searching />
      </Waiting>
    );
  }
  if (results.items.length === 0) {
    return (
      <View style={styles.centred}>
        <NoFunds isFiltered={isFiltered} />
      </View>
    );
  }
  return (
    <FundList
      {...rows}
      failedMore={results.failedMore}
      funds={results.items}
      loadingMore={results.loadingMore}
      onEndReached={results.more}
      query={results.query}
    />
  );
}
