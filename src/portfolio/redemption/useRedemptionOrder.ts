import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { withFolio } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { HOLDING_CHANGED } from '@/invest/stillHeld';
import { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { GetRedemptionDetailsDocument } from './documents.generated';
import { decisionOf, placeRedemption } from './placeRedemption';
import { quantityOf, type RedemptionDetails, redemptionFigures } from './redemptionEntry';
import type { RedemptionRouteParams } from './redemptionParams';
import type { RedemptionEntry } from './useRedemptionEntry';
import { useRedemptionOtp } from './useRedemptionOtp';
import { type SaleEnding, useSale } from './useSale';

type Folio = RedemptionRouteParams['investment'];

const NOT_PLACED = 'Could not complete order. Kindly try again';
const BANK_CHECK = { doPennyDrop: true, fromScreen: RouteNames.REDEMPTION_V2_ROUTE, mode: 'details-mismatch' } as const;

/** The result of an order: the rupees that reach the bank, or why it was not placed. */
type Ending = { is: 'placed'; amount: string } | { is: 'refused'; text: string };

/** The decided sale, with what could be sold before it: newer data may already exclude its units. */
function saleOf(folio: Folio, { mode, text, isAll }: RedemptionEntry, details: RedemptionDetails) {
  const { transactionalDetails } = details;
  const decided = { mode, text, isAll, decision: decisionOf({ mode, text, isAll }) };
  const redeemableBefore = transactionalDetails?.redeemableUnits ?? 0;
  const price = transactionalDetails?.currentNav ?? 0;
  const quantity = isAll ? redeemableBefore : quantityOf(text);
  const isInUnits = isAll || mode === 'units';
  return {
    ...folio,
    ...decided,
    decidedAt: performance.now(),
    redeemableBefore,
    worth: isInUnits ? quantity * price : quantity,
    rupees: isInUnits ? undefined : quantity,
    credit: redemptionFigures(text, mode, true, details).credit,
  };
}

type DecidedSale = ReturnType<typeof saleOf>;

/**
 * Places one order, after a code and a bank check if the folio requires them. `folio` is part of the messages if the
 * user holds the fund in another folio as well.
 */
export function useRedemptionOrder(details: RedemptionDetails, entry: RedemptionEntry, folio: string | undefined) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { investment, investmentTransaction, pennyDropResult } = useParams<'REDEMPTION_V2_ROUTE'>();
  const [ending, setEnding] = useState<Ending>();
  /** The sale that continues once the bank account is confirmed, with the token of its code if there was one. */
  const awaitingBankCheck = useRef<{ sale: DecidedSale; token?: string }>(undefined);
  const { redemption2FAEnabled, doPennyDrop } = details;

  const showOutcome = (outcome: SaleEnding, sale: DecidedSale) => {
    if (outcome.is === 'done') setEnding({ is: 'placed', amount: sale.credit.toFixed(2) });
    else if (outcome.code === HOLDING_CHANGED) {
      // A user on another screen has already been told, with the name of the fund.
      if (navigation.isFocused()) toast.show({ text: outcome.text ?? NOT_PLACED, duration: 8000 });
      client.refetchQueries({ include: [GetRedemptionDetailsDocument] }).catch(console.debug);
    } else if (!outcome.isOffline) setEnding({ is: 'refused', text: outcome.text ?? NOT_PLACED });
  };
  const order = useSale(
    withFolio(investmentTransaction.product.referProduct.fundName, folio),
    (sale: DecidedSale, token) => placeRedemption(client, { holding: investmentTransaction, ...sale }, token),
    showOutcome,
  );

  const proceed = (sale: DecidedSale, token?: string) => {
    if (!doPennyDrop) return void order.send(sale, token);
    awaitingBankCheck.current = { sale, token };
    // A link may have opened another screen before the code was verified.
    navigation.whenFocused(() => navigation.push(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, BANK_CHECK));
  };
  const otp = useRedemptionOtp(investment, (token, sale: DecidedSale) => proceed(sale, token));
  useEffect(() => {
    if (!pennyDropResult) return;
    // The result is used once, and only by a sale that waits for it.
    navigation.setParams({ pennyDropResult: undefined });
    const waiting = awaitingBankCheck.current;
    if (!waiting || pennyDropResult.bankAccountStatus !== PENNYDROP_BANK_STATUS.ACCOUNT_ACTIVE) return;
    awaitingBankCheck.current = undefined;
    void order.send(waiting.sale, waiting.token);
  }, [pennyDropResult]);

  return {
    stage: order.stage,
    ending,
    otp,
    dropEnding: () => setEnding(undefined),
    isUnknown: order.isUnknown,
    goBack: order.goBack,
    submit() {
      const sale = saleOf(investment, entry, details);
      if (redemption2FAEnabled) void otp.start(sale);
      else proceed(sale);
    },
  };
}
