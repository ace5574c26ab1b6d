import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetAbFlagByNameQuery } from '@/api/documents/flags.generated';
import {
  UpdateCartAndInstaRedeemDocument,
  UpdateCartAndInstaRedeemWithOtpDocument,
} from '@/api/documents/redemptions.generated';
import { withFolio } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useToday } from '@/app/navigation/useToday';
import { useConfirmSheet } from '@/app/useConfirmSheet';
import { useGetOrderHistoryQuery } from '@/invest/documents.generated';
import { Color } from '@/names/colors';
import { InvestmentType, RedemptionType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { Button, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { FootBar } from '@/ui/widgets/FootBar';
import { FundCard02 } from '@/ui/widgets/FundCard02';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { WarningBox } from '@/ui/widgets/WarningBox';
import { MIN_AMOUNT_INSTANT_REDEMPTION } from '../holdings/holdingSteps';
import { useDistinctFolio } from '../useDistinctFolio';
import { CheckingOrder } from './CheckingOrder';
import { useGetRedemptionDetailsQuery } from './documents.generated';
import { Estimate, StayInvestedSheet } from './EstimateParts';
import type { SaleRequest } from './findRedemption';
import { DAILY_LIMIT, flatExitLoad, instantProblem, paidOutAtOnce } from './instantRules';
import { leaveForStatus } from './placeRedemption';
import { RedemptionOtpSheets } from './RedemptionOtpSheets';
import { useRedemptionOtp } from './useRedemptionOtp';
import { useSale } from './useSale';

const OTP_FLAG = 'VONTRA_REDEMPTION_2FA';
const OTP_LENGTH = 5;

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  amount: { alignItems: 'center', gap: DIMENS.mediumMargin },
  input: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  button: { margin: 0 },
});

const written = (amount: number | string) => NumberFormatUtils.formatRupee(String(amount));

/** Places one order. After a lost response, the server is asked whether it exists. */
function useInstantOrder(folioLabel: string | undefined) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { investmentTransaction: holding } = useParams<'INSTANT_REDEMPTION'>();
  const { id } = holding.product;
  const { externalId, folioNumber } = holding.portfolio;
  const { data } = useGetRedemptionDetailsQuery({
    variables: { folioNumber, productId: id, fetchOngoingOrders: true },
    fetchPolicy: 'network-only',
  });
  const figures = data?.getRedemptionDetails?.transactionalDetails;
  const request = async ({ worth }: SaleRequest, otpToken?: string) => {
    const variables = {
      productId: Number.parseInt(id, 10),
      itemType: InvestmentType.INSTANTREDEEM_MF,
      amount: String(worth),
      folio: externalId,
    };
    if (!otpToken) {
      const answer = await client.mutate({ mutation: UpdateCartAndInstaRedeemDocument, variables });
      return answer.data?.updateCartAndInstaRedeem;
    }
    const answer = await client.mutate({
      mutation: UpdateCartAndInstaRedeemWithOtpDocument,
      variables: { ...variables, otpToken },
    });
    return answer.data?.updateCartAndInstaRedeemWithOtp;
  };
  const { send, ...order } = useSale(withFolio(holding.product.referProduct.fundName, folioLabel), request, (outcome) =>
    leaveForStatus(navigation, outcome),
  );
  const saleOf = (amount: number): SaleRequest => ({
    folioNumber,
    productId: id,
    redeemableBefore: figures?.redeemableUnits ?? holding.redeemableUnits ?? 0,
    worth: amount,
    rupees: amount,
    decision: `${amount} at once`,
    isAtOnce: true,
    decidedAt: performance.now(),
  });
  /** What is left of the holding: some of it may have been sold since the previous screen loaded it. */
  const remaining = {
    currentAmount: figures?.currentAmount ?? holding.currentAmount,
    redeemableAmount: figures?.redeemableAmount ?? holding.redeemableAmount,
  };
  return { ...order, remaining, saleOf, place: send };
}

/** Instant redemptions since midnight count towards the fund's daily limit. */
function usePaidOutToday(fundId: string): number {
  const { data } = useGetOrderHistoryQuery({ fetchPolicy: 'cache-and-network' });
  const items = (data?.orderHistory ?? []).flatMap(({ orderItems }) => orderItems);
  return paidOutAtOnce(items, fundId, useToday());
}

function InstantForm({ needsCode }: { needsCode: boolean }) {
  const { investmentTransaction: holding } = useParams<'INSTANT_REDEMPTION'>();
  const { id } = holding.product;
  const least = MIN_AMOUNT_INSTANT_REDEMPTION[id] ?? 1;
  const [text, setText] = useState(String(least));
  /** The last amount that can be sold. The estimate is based on it. */
  const [amount, setAmount] = useState(least);
  const folioLabel = useDistinctFolio({ productId: id, folioNumber: holding.portfolio.folioNumber });
  const order = useInstantOrder(folioLabel);
  const folio = {
    folioNumber: holding.portfolio.folioNumber,
    productId: id,
    redemptionType: RedemptionType.INSTA_REDEEM,
  };
  const otp = useRedemptionOtp(folio, (token, sale: SaleRequest) => void order.place(sale, token));

  const typed = Number(text);
  const { remaining } = order;
  const paidOutToday = usePaidOutToday(id);
  const problem = instantProblem(typed, remaining, least, paidOutToday);
  // Closes if the value of the units drops and the amount is too high now.
  const [isAsking, setAsking] = useConfirmSheet(problem === '');
  // Newer data may allow an amount that was too high when it was typed.
  if (amount !== typed && (typed === 0 || !problem)) setAmount(typed);
  const load = flatExitLoad(holding, amount, Date.now());
  const redeem = () => {
    setAsking(false);
    const sale = order.saleOf(amount);
    if (needsCode) void otp.start(sale);
    else void order.place(sale);
  };

  if (order.stage !== 'idle') {
    return (
      <OnItsWay checking="Checking your order" sending={'Hold on!\nYour order is being placed'} stage={order.stage} />
    );
  }
  if (order.isUnknown) return <CheckingOrder onBack={order.goBack} />;
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <FundCard02 folio={folioLabel} id={id} />
        <WarningBox
          content={`With this fund, you can instantly redeem up to ₹${written(DAILY_LIMIT)} (500 units) per day instantly`}
          heading={`Insta redemption limit ₹${written(DAILY_LIMIT)}`}
        />
        <View style={styles.amount}>
          <TextView color={Color.Text3} type={TextType.Body}>
            Enter Amount to Redeem
          </TextView>
          <View style={styles.input}>
            <TextView type={TextType.Headline2}>₹</TextView>
            <AutoGrowInput
              accessibilityLabel="Amount to redeem"
              color={problem ? Color.Error : Color.Text1}
              holds="rupees"
              isUngrouped
              onChangeText={setText}
              placeholder="0"
              textType={TextType.Headline2}
              value={text}
            />
          </View>
          {problem ? (
            <TextView accessibilityLiveRegion="polite" color={Color.Error} style={styles.centred} type={TextType.Tag}>
              {problem}
            </TextView>
          ) : null}
          <TextView color={Color.Text3} type={TextType.Tag}>
            {`Available amount: ₹ ${written(remaining.redeemableAmount ?? NO_FIGURE)}`}
          </TextView>
        </View>
        <Estimate
          reason={load.reason}
          rows={[
            { name: 'Redeem Amount', value: written(amount) },
            { name: 'Redemption Value', value: `₹ ${written(amount)}` },
            ...(load.amount > 0 ? [{ name: 'Exit Load', value: `₹ ${written(load.amount)}`, color: Color.Error }] : []),
            { name: 'Estimated refund*', value: `₹ ${written(amount - load.amount)}` },
          ]}
        />
      </ScrollView>
      <FootBar>
        <Button
          disabled={problem !== '' || remaining.redeemableAmount === 0}
          label="CONFIRM"
          onPress={() => setAsking(true)}
          style={styles.button}
        />
      </FootBar>
      <StayInvestedSheet onClose={() => setAsking(false)} onRedeem={redeem} open={isAsking} />
      <RedemptionOtpSheets otp={otp} otpLength={OTP_LENGTH} />
    </>
  );
}

/** Sells units that are paid out within an hour. Nothing is sold until it is known whether a code is required. */
export default function InstantRedemption() {
  const query = useGetAbFlagByNameQuery({ variables: { flag: OTP_FLAG }, fetchPolicy: 'network-only' });
  return (
    <Page>
      <QueryView failure="page" query={query} waiting={<Loader />}>
        {({ getAbFlagByName }) => <InstantForm needsCode={Boolean(getAbFlagByName?.abValue)} />}
      </QueryView>
    </Page>
  );
}
