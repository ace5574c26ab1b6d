import { StyleSheet, View } from 'react-native';
import { NoFunds } from '@/funds/NoFunds';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { FundItem } from '@/ui/widgets/FundItem';
import { Waiting } from '@/ui/widgets/QueryView';

const styles = StyleSheet.create({
  waiting: { paddingHorizontal: DIMENS.margin - 2 },
  none: { paddingTop: 72 },
});

const PLACEHOLDERS = [1, 2, 3, 4, 5];

interface InsteadOfFundsProps {
  hasFailed: boolean;
  isWaiting: boolean;
  isFiltered: boolean;
  onReload: () => void;
}

/** Shown if a list has no funds: an error, placeholders, or a note that there are none. */
export function InsteadOfFunds({ hasFailed, isWaiting, isFiltered, onReload }: InsteadOfFundsProps) {
  if (hasFailed) return <ErrorLoading onReload={onReload} />;
  if (isWaiting) {
    return (
      <Waiting>
        <View style={styles.waiting}>
          {PLACEHOLDERS.map((index) => (
            <FundItem key={index} productId="" shouldShowShimmerLoader />
          ))}
        </View>
      </Waiting>
    );
  }
  return (
    <View style={styles.none}>
      <NoFunds isFiltered={isFiltered} />
    </View>
  );
}
