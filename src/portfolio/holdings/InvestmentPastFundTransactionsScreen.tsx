import { useCallback, useEffect, useMemo, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useGetInvestmentDetailsV2Query } from '@/api/documents/transactions.generated';
import { useGetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import type { FolioType } from '@/app/navigation/types';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useToday } from '@/app/navigation/useToday';
import { EVENT_CARD_CLICKED, EVENT_SCREEN_DETAILS } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordPress } from '@/services/analytics';
import { Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { MergerNoticeCard, MergerNoticeSheet } from '../MergerNotice';
import { useDistinctFolio } from '../useDistinctFolio';
import { getDataForRealInvestment, getDataForVirtualInvestment, type TransactionCardInfo } from './pastTransactions';
import { TransactionCard } from './TransactionCard';

export interface DashboardInvestmentPastFundTransactionsParams {
  productId: string | number;
  productName?: string;
  folioNumber: string;
  folioType?: FolioType;
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingTop: DIMENS.mediumPadding },
  placed: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.marginMedium },
});

/** The transactions of one folio in the real or in the practice portfolio. */
function useTransactions({ productId, folioNumber, folioType }: DashboardInvestmentPastFundTransactionsParams) {
  const isVirtual = folioType === 'virtual';
  const real = useGetInvestmentDetailsV2Query({
    variables: { folioNumber, productId: String(productId), fetchOngoingOrders: true },
    fetchPolicy: 'network-only',
    skip: isVirtual,
  });
  const practice = useGetAllVirtualInvestmentsQuery({ fetchPolicy: 'network-only', skip: !isVirtual });
  const { loading, error, refetch } = isVirtual ? practice : real;
  const details = real.data?.getInvestmentDetailsV2;
  // Calculated again every day: a lock-in may end overnight without any change in the server's answer.
  const today = useToday();
  const data = useMemo(() => {
    if (isVirtual) return practice.data && getDataForVirtualInvestment(practice.data, { productId, folioNumber });
    return real.data && getDataForRealInvestment(details);
  }, [isVirtual, practice.data, real.data, today]);
  return { data, loading, error, refetch, merger: details?.mergedFund ? details.mergerInfo : null };
}

/** Lists the transactions of a folio, in the server's order. */
export default function InvestmentPastFundTransactionsScreen() {
  const { goBack, push } = useNavigation();
  const params = useParams<'DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS'>();
  const { merger, ...query } = useTransactions(params);
  const [isMergerOpen, setMergerOpen] = useState(false);
  const { productId, productName, folioNumber, folioType = 'real' } = params;
  const fund = { label: 'Transactions', fundId: productId, fundName: productName, folioNumber };
  const folio = useDistinctFolio(params, folioType === 'virtual');
  const isRead = !!query.data;
  useEffect(() => {
    if (isRead) recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo: { ...fund, folioType } });
  }, [isRead]);

  const open = useCallback(
    ({ investmentType, amount, transactionDate, status, orderItemExternalId }: TransactionCardInfo) => {
      if (!orderItemExternalId) return;
      const investmentDetails = {
        type: investmentType,
        investedValue: amount,
        investmentData: transactionDate,
        status: status?.text,
      };
      recordPress({ eventName: EVENT_CARD_CLICKED, extraInfo: { ...fund, investmentDetails } });
      push(RouteNames.ORDER_TRACKING_ROUTE, { productId: Number(productId), externalId: orderItemExternalId });
    },
    [productId, folioNumber],
  );
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="Transactions" />
      <QueryView
        failure="page"
        query={query}
        waiting={[0, 1, 2, 3, 4].map((place) => <ItemPlaceholder key={place} style={styles.placed} />)}
      >
        {(transactions) => (
          <FlatList
            ListEmptyComponent={
              <EmptyState
                action={{ label: 'Go back', onPress: goBack }}
                drawing="no-holdings"
                text="If this fund was merged into another one, you find them there."
                title="No transactions here"
              />
            }
            ListHeaderComponent={
              <>
                {folio ? (
                  <TextView style={styles.placed} type={TextType.Tag2}>
                    {`Folio ${folio}`}
                  </TextView>
                ) : null}
                {merger ? (
                  <MergerNoticeCard
                    mergerInfo={merger}
                    onLearnMorePress={() => setMergerOpen(true)}
                    style={styles.placed}
                  />
                ) : null}
              </>
            }
            contentContainerStyle={styles.list}
            data={transactions}
            // Counted from the end, since new ones come first. Several may belong to one order, such as a reversal.
            keyExtractor={(_, index) => String(transactions.length - index)}
            renderItem={({ item }) => <TransactionCard onTransactionPress={open} transaction={item} />}
            showsVerticalScrollIndicator={false}
          />
        )}
      </QueryView>
      {merger ? (
        <MergerNoticeSheet isOpen={isMergerOpen} mergerData={merger} onClose={() => setMergerOpen(false)} />
      ) : null}
    </Page>
  );
}
