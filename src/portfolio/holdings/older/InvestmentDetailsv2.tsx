import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetInvestmentDetailsQuery } from '@/api/documents/transactions.generated';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CTA_ACTIVATED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { Button, Header } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { useDistinctFolio } from '../../useDistinctFolio';
import type { FolioDetails } from '../holdingSteps';
import { useRedeem } from '../useRedeem';
import { getMoneyFacts, HoldingSummary, type InvestmentDetailsItem } from './HoldingSummary';
import { PastTransactionsList } from './PastTransactionsList';

export interface DashboardInvestmentDetailsV2Params {
  fundName: string;
  item: InvestmentDetailsItem;
  /** Imported, so its transactions are not known. */
  isImported?: boolean;
}

const styles = StyleSheet.create({
  rest: { flex: 1, padding: DIMENS.padding },
  ways: { flexDirection: 'row', gap: DIMENS.marginMedium },
  half: { flex: 1 },
  button: { margin: 0 },
});

function Details({
  details,
  fundName,
  item,
  isImported,
}: DashboardInvestmentDetailsV2Params & { details: FolioDetails }) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { productId, folioNumber, title, tags, imageUrl, transaction } = item;
  const cardProps = { title, tags, imageUrl };
  const folio = { productId, folioNumber, fundName, investmentTransaction: transaction, cardProps };
  const folioLabel = useDistinctFolio(item);
  const { redeem, sheets } = useRedeem(folio, details);
  const { redeemable, statusMessage, investMoreVisible } = details.investmentStatus ?? {};
  useEffect(() => {
    const extraInfo = { label: 'Redeem', value: redeemable ? 1 : 0, reason_for_inactivation: statusMessage };
    if (details.investmentStatus) recordEvent({ eventName: EVENT_CTA_ACTIVATED, extraInfo });
  }, [details]);

  const ink = redeemable ? Color.Primary : Color.InactiveCta1;
  const openFund = () => navigateToFundPage(navigation, productId, fundName);
  return (
    <>
      <HoldingSummary
        {...cardProps}
        facts={getMoneyFacts(item)}
        folio={folioLabel}
        onCardClick={openFund}
        productId={productId}
      />
      {isImported ? (
        <View style={styles.rest}>
          <StatusTag icon="icon-folder-open" label="Imported Fund" />
        </View>
      ) : (
        <PastTransactionsList pastData={details.fundTransactions ?? []} />
      )}
      <FootBar>
        <View style={styles.ways}>
          <View style={styles.half}>
            <Button
              label="Redeem"
              labelColor={ink}
              mode="outlined"
              onPress={() => redeem()}
              style={[styles.button, { borderColor: theme[ink] }]}
              trackingData={{ extraInfo: { fundName: title, productId } }}
            />
          </View>
          {investMoreVisible ? (
            <View style={styles.half}>
              <Button
                label="Invest more"
                onPress={openFund}
                style={styles.button}
                trackingData={{ extraInfo: { label: 'Invest More', fundName: title, product_id: productId } }}
              />
            </View>
          ) : null}
        </View>
      </FootBar>
      {sheets}
    </>
  );
}

/** A holding with data from the previous screen and from the server. Nothing in the app opens this screen any more. */
export default function InvestmentDetailsv2() {
  const { goBack } = useNavigation();
  const params = useParams<'DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE'>();
  const { folioNumber, productId } = params.item;
  const query = useGetInvestmentDetailsQuery({
    variables: { folioNumber, productId, fetchOngoingOrders: true },
    fetchPolicy: 'network-only',
  });
  return (
    <Page forceInset={{ top: 'never' }}>
      <AppStatusBar isAccent />
      <Header elevated={false} isAccent onBackPress={goBack} showBackbutton title="Investment Details" />
      <QueryView
        failure={(retry) => <GenericErrorPage onBackPressed={goBack} onReload={retry} />}
        pick={(data) => data.getInvestmentDetails}
        query={query}
      >
        {(details) => <Details {...params} details={details} />}
      </QueryView>
    </Page>
  );
}
