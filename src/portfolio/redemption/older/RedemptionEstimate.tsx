import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withFolio } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { Button, CheckBox, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { FootBar } from '@/ui/widgets/FootBar';
import { FundCard02 } from '@/ui/widgets/FundCard02';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { Selector02 } from '@/ui/widgets/Selector02';
import { useDistinctFolio } from '../../useDistinctFolio';
import { CheckingOrder } from '../CheckingOrder';
import { useGetRedemptionDetailsQuery } from '../documents.generated';
import { Estimate, StayInvestedSheet } from '../EstimateParts';
import type { RedemptionMode } from '../exitLoad';
import type { SaleRequest } from '../findRedemption';
import { flatExitLoad } from '../instantRules';
import { decisionOf, leaveForStatus, placeRedemption, type Sale } from '../placeRedemption';
import { DECIMALS, formatDecimalPlaces, quantityOf, type RedemptionDetails } from '../redemptionEntry';
import type { HoldingToRedeem } from '../redemptionParams';
import { useSale } from '../useSale';
import { estimateProblem } from './estimateRules';

export interface RedemptionEstimateParams {
  investmentTransaction: HoldingToRedeem['investmentTransaction'];
  cardProps?: HoldingToRedeem['cardProps'];
  /** In rupees; the minimum by default. */
  amount?: string;
}

const TABS = ['Redeem by Value', 'Redeem by Units'];

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  entry: { alignItems: 'center', gap: DIMENS.mediumMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  button: { margin: 0 },
});

const money = (sum: number | string) => `₹ ${NumberFormatUtils.formatRupee(String(sum))}`;

function EstimateForm({ details }: { details: RedemptionDetails }) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { investmentTransaction, amount } = useParams<'REDEMPTION_ESTIMATE'>();
  // More may have been bought or sold since the previous screen loaded the holding.
  const { currentAmount, redeemableAmount, redeemableUnits, ...newest } = {
    ...investmentTransaction,
    ...details.transactionalDetails,
  };
  const holding = { ...investmentTransaction, currentAmount, redeemableAmount, redeemableUnits };
  const { minRedeemableAmount, minRedeemableUnit, fundName, ...fund } = holding.product.referProduct;
  const currentNav = newest.currentNav ?? fund.currentNav;
  const folio = useDistinctFolio({ productId: holding.product.id, folioNumber: holding.portfolio.folioNumber });
  const [mode, setMode] = useState<RedemptionMode>('amount');
  const least = { amount: String(minRedeemableAmount), units: String(minRedeemableUnit) };
  const all = { amount: String(holding.redeemableAmount ?? 0), units: String(holding.redeemableUnits ?? 0) };
  /** A sale of everything is updated when newer data arrive. */
  const [chosen, setChosen] = useState<'all' | typeof least>({ ...least, ...(amount && { amount }) });
  const texts = chosen === 'all' ? all : chosen;
  const [isAsking, setAsking] = useState(false);

  const text = texts[mode];
  const isAll = text === all[mode];
  const problem = estimateProblem(text, mode, holding);
  const price = mode === 'amount' ? 1 : currentNav;
  const worthOf = (quantity: string) => NumberFormatUtils.roundNumber(quantityOf(quantity) * price, 2);
  const value = worthOf(text);
  const load = flatExitLoad(holding, value, Date.now());

  const { stage, send, isUnknown, goBack } = useSale(
    withFolio(fundName, folio),
    (sale: SaleRequest & Pick<Sale, 'mode' | 'text' | 'isAll'>) => placeRedemption(client, { holding, ...sale }),
    (outcome) => leaveForStatus(navigation, outcome),
  );
  const reported = { fundName, amount: String(value) };
  const redeem = () => {
    setAsking(false);
    const redeemableBefore = details.transactionalDetails?.redeemableUnits ?? 0;
    const decided = { mode, text, isAll };
    void send({
      folioNumber: holding.portfolio.folioNumber,
      productId: holding.product.id,
      decidedAt: performance.now(),
      redeemableBefore,
      worth: value,
      rupees: isAll || mode === 'units' ? undefined : value,
      ...decided,
      decision: decisionOf(decided),
    });
  };

  if (stage !== 'idle') {
    return <OnItsWay checking="Checking your order" sending="Processing your order" stage={stage} />;
  }
  if (isUnknown) return <CheckingOrder onBack={goBack} />;
  const byAmount = mode === 'amount';
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <FundCard02 folio={folio} id={holding.product.id} />
        <View style={styles.entry}>
          <Selector02
            items={TABS}
            minWidthOfItem={130}
            onSelect={(index) => setMode(index === 0 ? 'amount' : 'units')}
            selecteIndex={byAmount ? 0 : 1}
          />
          <TextView color={Color.Text3} type={TextType.Body}>
            {byAmount ? 'Enter Amount to Redeem' : 'Enter Units to Redeem'}
          </TextView>
          <View style={styles.row}>
            {byAmount ? <TextView type={TextType.Headline2}>₹</TextView> : null}
            <AutoGrowInput
              accessibilityLabel={byAmount ? 'Amount to redeem' : 'Units to redeem'}
              color={problem ? Color.Error : Color.Text1}
              holds={byAmount ? 'rupeesAndPaise' : 'units'}
              kind={mode}
              onChangeText={(typed) => {
                const entered = formatDecimalPlaces(typed, DECIMALS[mode]);
                // Typed units also set the amount, but not the other way round. For all units that is all there is, since a
                // rounded value could be more.
                const worth = quantityOf(entered) === quantityOf(all.units) ? all.amount : String(worthOf(entered));
                setChosen({ ...texts, amount: worth, [mode]: entered });
              }}
              placeholder="0"
              textType={TextType.Headline2}
              value={text}
            />
          </View>
          {problem ? (
            <TextView color={Color.Error} style={styles.centred} type={TextType.Tag}>
              {problem}
            </TextView>
          ) : null}
          <TextView color={Color.Text3} type={TextType.Tag}>
            {byAmount
              ? `Available amount: ${money(redeemableAmount ?? NO_FIGURE)}`
              : `Available Units: ${redeemableUnits ?? NO_FIGURE} Units`}
          </TextView>
          <CheckBox
            label="Redeem all"
            onValueChange={(isWanted) => setChosen(isWanted ? 'all' : least)}
            size={18}
            trackingData={{ extraInfo: { label: 'Redeem All' } }}
            type={4}
            value={isAll}
          />
        </View>
        <Estimate
          reason={load.reason}
          rows={[
            byAmount ? { name: 'NAV', value: String(currentNav) } : { name: 'Redeem Units', value: text },
            { name: 'Redemption Value', value: money(value) },
            { name: 'Exit Load', value: money(load.amount), color: load.amount > 0 ? Color.Error : Color.Success },
            { name: 'Estimated refund*', value: money(value - load.amount) },
          ]}
        />
      </ScrollView>
      <FootBar>
        <Button
          disabled={problem !== ''}
          label="CONFIRM"
          onPress={() => setAsking(true)}
          style={styles.button}
          trackingData={{ extraInfo: { label: 'Confirm', ...reported } }}
        />
      </FootBar>
      <StayInvestedSheet
        onClose={() => setAsking(false)}
        onRedeem={redeem}
        open={isAsking}
        redeemInfo={{ label: 'Redeem', ...reported }}
        stayInfo={{ label: 'Stay Invested', fundName }}
      />
    </>
  );
}

/** Opens the current redemption screen if a code or a bank check is required: this older one supports neither. */
function Redirect() {
  const navigation = useNavigation();
  const { investmentTransaction, cardProps } = useParams<'REDEMPTION_ESTIMATE'>();
  const { product, portfolio } = investmentTransaction;
  const { fundName, imageUrl } = product.referProduct;
  useEffect(() => {
    navigation.whenFocused(() =>
      navigation.replace(RouteNames.REDEMPTION_V2_ROUTE, {
        investmentTransaction,
        cardProps: cardProps ?? { title: fundName, tags: [], imageUrl },
        investment: { productId: product.id, folioNumber: portfolio.folioNumber },
        fundName,
        productId: product.id,
      }),
    );
  }, []);
  return <Loader />;
}

/** The older version of the redemption screen. */
export default function RedemptionEstimate() {
  const { product, portfolio } = useParams<'REDEMPTION_ESTIMATE'>().investmentTransaction;
  const query = useGetRedemptionDetailsQuery({
    variables: { productId: product.id, folioNumber: portfolio.folioNumber, fetchOngoingOrders: true },
    fetchPolicy: 'network-only',
  });
  return (
    <Page>
      <QueryView failure="page" pick={(data) => data.getRedemptionDetails} query={query} waiting={<Loader />}>
        {(details) =>
          details.redemption2FAEnabled || details.doPennyDrop ? <Redirect /> : <EstimateForm details={details} />
        }
      </QueryView>
    </Page>
  );
}
