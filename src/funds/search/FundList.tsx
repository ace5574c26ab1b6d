import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { useBeginsAtTop } from '@/funds/useBeginsAtTop';
import { FundSearchModes } from '@/names/enums';
import { DIMENS } from '@/ui/theme/dimens';
import { LoadingIndicator } from '@/ui/widgets/LoadingIndicator';
import { RetryButton } from '@/ui/widgets/RetryButton';
import { BasicFundItem, type FoundFund, SelectableFund, TickableFund } from './FundRows';

export interface FundListProps {
  funds: readonly FoundFund[];
  /** The search that has found the funds. When it changes, the list scrolls to its top. */
  query: unknown;
  mode: FundSearchModes;
  ticked: ReadonlyMap<number, FoundFund>;
  onTick: (fund: FoundFund, isTicked: boolean) => void;
  onPress: (fund: FoundFund) => void;
  onEndReached: () => void;
  loadingMore: boolean;
  failedMore: boolean;
}

const styles = StyleSheet.create({
  content: { paddingVertical: DIMENS.mediumPadding },
  foot: { alignItems: 'center', padding: DIMENS.padding },
});

/** The funds that a search has found. `mode` decides what the user can do with them. */
export function FundList({ funds, query, mode, ticked, onTick, onPress, onEndReached, ...next }: FundListProps) {
  const beginsAtTop = useBeginsAtTop<FoundFund>(query);
  const row = (fund: FoundFund) => {
    if (mode === FundSearchModes.NORMAL) return <BasicFundItem fund={fund} onPress={onPress} />;
    if (mode !== FundSearchModes.WATCHLIST_ADD) return <SelectableFund fund={fund} onPress={onPress} />;
    return <TickableFund fund={fund} isTicked={ticked.has(fund.productId)} onPress={onPress} onTick={onTick} />;
  };
  return (
    <FlashList
      {...beginsAtTop}
      contentContainerStyle={styles.content}
      data={funds}
      extraData={ticked}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ productId }) => String(productId)}
      ListFooterComponent={
        next.loadingMore ? (
          <LoadingIndicator />
        ) : next.failedMore ? (
          <View style={styles.foot}>
            <RetryButton label="RETRY" onPress={onEndReached} />
          </View>
        ) : null
      }
      onEndReached={onEndReached}
      onEndReachedThreshold={0.7}
      renderItem={({ item }) => row(item)}
      showsVerticalScrollIndicator={false}
    />
  );
}
