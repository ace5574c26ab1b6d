import { FlatList, StyleSheet, View } from 'react-native';
import type { GetFundTransactionsQuery } from '@/api/documents/transactions.generated';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Amount } from '@/ui/widgets/Amount';

type PastTransaction = NonNullable<GetFundTransactionsQuery['getFundTransactions']>[number];

interface PastTransactionsListProps {
  pastData: readonly Pick<PastTransaction, 'amount' | 'transactionDate' | 'formattedTrxnTag'>[];
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { padding: DIMENS.padding },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight, gap: DIMENS.mediumMargin },
  date: { flex: 4 },
  sum: { flex: 5 },
  kind: { flex: 3 },
});

/** The date, amount and kind of each transaction in a folio. */
export const PastTransactionsList = ({ pastData }: PastTransactionsListProps) => (
  <FlatList
    ListHeaderComponent={pastData.length > 0 ? <TextView type={TextType.Body3}>Past Transactions</TextView> : null}
    contentContainerStyle={styles.content}
    data={pastData}
    keyExtractor={(_, index) => String(index)}
    renderItem={({ item }) => (
      <View style={styles.row}>
        <Icon name="play" size={16} type="inactive" />
        <TextView style={styles.date} type={TextType.Body}>
          {getFormattedDate(item.transactionDate)}
        </TextView>
        <Amount style={styles.sum} type={TextType.H3} value={item.amount} />
        <TextView style={styles.kind} type={TextType.H3}>
          {item.formattedTrxnTag}
        </TextView>
      </View>
    )}
    showsVerticalScrollIndicator={false}
    style={styles.list}
  />
);
