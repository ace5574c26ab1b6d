import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { useNavigation } from '@/app/navigation/useNavigation';
import { PaymentMethods } from '@/names/enums';
import { gateway } from '@/platform/gateway';
import { CheckoutError, UnknownCheckoutOutcome } from '@/platform/gateway/CheckoutError';
import type { CheckoutResult } from '@/platform/gateway/types';
import { hasSleptSince } from '@/services/freshness';
import { isAndroid, isNonProd } from '@/services/platformChecks';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { checkoutOptions } from './checkoutOptions';
import { PaymentPageUtils } from './PaymentPageUtils';
import { askErrorConfig, DEFAULT_ERROR_CONFIG, mayStillBePaid, reasonOf } from './paymentErrors';
import { paymentReports } from './paymentReports';
import { type Ending, findEarlierTry, follow, settle, triesFor } from './tries';
import type { OrderToPlace, PaymentParams } from './types';
import { useConfirmation } from './useConfirmation';
import { useOrderNews } from './useOrderNews';
import type { PaymentData } from './usePaymentData';
import { usePaymentEndings } from './usePaymentEndings';
import { NOT_PAID_YET, type PayableOrder, usePlacing } from './usePlacing';

/** Gives the waiting sheet time to be seen before the gateway covers it. */
const CHECKOUT_DELAY_MS = 500;
const LONGEST_WAIT_MS = 60_000;
const UNCONFIRMED =
  'We could not confirm your payment yet. You will find the order under your orders. Please look there and into your bank account before you pay again.';
const UNHEARD_UPI =
  'We have not heard of a payment. If your UPI app says that you have paid, please do not pay again: your order will show under your orders.';
const EARLIER_TRY = {
  bought: 'You have already bought the same: you find it in your orders. To buy it once more, please proceed again.',
  inDoubt:
    'You were paying for the same when you were interrupted, and we have not heard of that payment yet. If your bank or your UPI app says that you have paid, please do not pay again. To buy it once more, please proceed again.',
};

/** Stops waiting after a minute. The confirmation itself continues. */
const atMostAMinute = (ending: Promise<Ending>): Promise<Ending> =>
  Promise.race([whileSessionLasts(ending), pause(LONGEST_WAIT_MS).then(() => 'inDoubt' as const)]);

/** "ordering" until the gateway has opened, "confirming" while the app reports the payment to the server. */
type Stage = 'idle' | 'ordering' | 'paying' | 'confirming';

/** One press of "Proceed to payment", as it was then: later choices on the page do not change it. */
interface Checkout {
  payment: PaymentParams;
  order: PayableOrder;
}

/** From the confirmed way to pay to the paid order. Each request is sent once, even if an answer gets lost. */
export function usePayment({ data, ...toPlace }: OrderToPlace & { data: PaymentData | undefined }) {
  const { cart, origin } = toPlace;
  const client = useApolloClient();
  const navigation = useNavigation();
  const [stage, setStage] = useState<Stage>('idle');
  const [orderError, setOrderError] = useState('');
  const [simulated, setSimulated] = useState<Checkout>();
  const toldAt = useRef(performance.now());
  const isPaying = useRef(false);
  const items = PaymentPageUtils.getOrderItems(origin, cart);
  const confirm = useConfirmation();
  const news = useOrderNews(toPlace);
  const showReason = (reason: string) => {
    news.tell(reason);
    setOrderError(reason);
  };
  const { place, isChecking } = usePlacing(toPlace, showReason);

  const reports = (payment: PaymentParams) => paymentReports(cart, origin, payment);
  const accountOf = (payment: PaymentParams) =>
    data?.bankList.find(({ id }) => id === payment.confirmationParams.bankId);

  const rest = () => {
    isPaying.current = false;
    setStage('idle');
  };
  const { leaveInDoubt, showErrorByConfig, showPlacedOrder } = usePaymentEndings({
    cart,
    bankList: data?.bankList,
    news,
    rest,
  });

  const configOf = (reasonCode: string, { payment, order: { checkoutParams } }: Checkout) => {
    const account = accountOf(payment);
    return askErrorConfig(client, {
      reasonCode,
      bankName: account?.nameOfBank || account?.bank,
      userEmail: checkoutParams.prefill.email,
      orderId: checkoutParams.order_id,
      paymentMethod: payment.method,
      accountNumber: account?.accountNo,
    });
  };

  const succeed = (payment: PaymentParams): Promise<Ending> => {
    reports(payment).succeeded();
    return showPlacedOrder();
  };

  const handlePaymentFailure = async (error: unknown, checkout: Checkout): Promise<Ending> => {
    const { payment, order } = checkout;
    setStage('confirming');
    const description = error instanceof CheckoutError ? error.description : undefined;
    const reason = reasonOf(description);
    const [outcome, config] = await Promise.all([
      // The UPI app may have paid, though the gateway reports a failure because the user came back another way.
      order.payment(),
      reason ? configOf(reason, checkout) : DEFAULT_ERROR_CONFIG,
    ]);
    if (outcome === 'paid') return succeed(payment);
    if (outcome === 'unknown' || error instanceof UnknownCheckoutOutcome) return leaveInDoubt(UNCONFIRMED);
    reports(payment).failed(reason ?? description ?? String(error));
    if (outcome !== 'refused' && mayStillBePaid(payment.method, reason)) return leaveInDoubt(UNHEARD_UPI);
    return showErrorByConfig(config);
  };

  const remember = (payment: PaymentParams) => {
    PaymentPageUtils.savePaymentData(payment);
    if (payment.method === PaymentMethods.UPI_COLLECT && payment.confirmationParams.saveUpiId) {
      PaymentPageUtils.saveUpiId(payment.confirmationParams.upiId);
    }
  };

  const openCheckout = async (checkout: Checkout, task: InFlightTask<'payment'>): Promise<Ending> => {
    const { payment, order } = checkout;
    let result: CheckoutResult;
    try {
      const options = checkoutOptions(order.checkoutParams, payment, accountOf(payment));
      const paying = whileSessionLasts(gateway.open(options));
      setStage('paying');
      result = await paying;
    } catch (error) {
      return follow(task, cart.sipDate, handlePaymentFailure(error, checkout));
    }
    remember(payment);
    // The money has left the account, so the app must not say that the order failed, whatever goes wrong from now on.
    setStage('confirming');
    const ending = confirm(result, order).then((isConfirmed) => (isConfirmed ? 'paid' : 'inDoubt'));
    return (await atMostAMinute(follow(task, cart.sipDate, ending))) === 'paid'
      ? succeed(payment)
      : leaveInDoubt(UNCONFIRMED);
  };

  const handlePayment = async (checkout: Checkout) => {
    isPaying.current = true;
    news.dismiss();
    const { items, earlier, own } = checkout.order;
    // Stored, since the phone may end the app while the user pays.
    const task = inFlight.begin('payment', { name: PaymentPageUtils.nameOfOrder(cart, origin), items, earlier, own });
    const ending = await openCheckout(checkout, task);
    if (ending !== 'inDoubt') return void settle(task, ending === 'paid').catch(console.debug);
    inFlight.followUpLater(task, { isTold: true });
  };

  /** Tells the user if they have bought, or may have bought, the same already. Another press then buys it once more. */
  const tellIfBoughtBefore = async (payment: PaymentParams): Promise<boolean> => {
    // The user left while the app was finding out how a payment for the same had ended.
    const earlier = triesFor(items).payment;
    setStage(earlier ? 'confirming' : 'ordering');
    const ending = earlier && (await atMostAMinute(earlier.ending));
    if (earlier && ending === 'inDoubt') {
      leaveInDoubt(UNCONFIRMED);
      return true;
    }
    const isPaid = ending === 'paid';
    // Told below. The page that has paid would otherwise replace that message with its own.
    if (earlier && isPaid) await settle(earlier.task, true);
    const earlierTry = await whileSessionLasts(findEarlierTry(client, items, toldAt));
    if (!earlierTry) {
      setStage('ordering');
      return false;
    }
    // A user who now wants another day for the SIP, or to pay later, has to read that this is not what was placed.
    const isOther = payment.method === PaymentMethods.PAY_LATER_WITH_MANDATE || earlier?.sipDate !== cart.sipDate;
    if (isPaid && !isOther) void succeed(payment);
    else {
      rest();
      news.show(EARLIER_TRY[earlierTry]);
    }
    return true;
  };

  const handleNormalOrders = async (payment: PaymentParams) => {
    if (isPaying.current || !navigation.isFocused()) return;
    isPaying.current = true;
    const pressedAt = Date.now();
    if (await tellIfBoughtBefore(payment)) return;
    const order = await place(payment);
    if (!order) return rest();
    if (typeof order === 'string') {
      rest();
      return showReason(order);
    }
    if (isNonProd() && isAndroid()) {
      rest();
      return setSimulated({ payment, order });
    }
    await pause(CHECKOUT_DELAY_MS);
    // The checkout never opens over another screen: it waits until the user is back on this one.
    if (triesFor(items).press === payment) news.tell(NOT_PAID_YET);
    const isAwaited = navigation.isFocused() && !hasSleptSince(pressedAt);
    navigation.whenFocused(async () => {
      // For example on another phone.
      if (!isAwaited && (await order.payment()) === 'paid') return void succeed(payment);
      triesFor(items).unpaid ??= order;
      if (isAwaited || !(await tellIfBoughtBefore(payment))) return handlePayment({ payment, order });
    });
  };

  return {
    stage,
    /** The answer to the order got lost, and the server is being asked whether it was placed. */
    isChecking,
    orderError,
    dropError: () => setOrderError(''),
    recordProceed: (payment: PaymentParams) => reports(payment).proceeds(navigation, accountOf(payment)),
    pay: handleNormalOrders,
    /** The same for an order that a mandate pays later. */
    async tellIfBoughtBefore(payment: PaymentParams): Promise<boolean> {
      const isBought = await tellIfBoughtBefore(payment);
      if (!isBought) rest();
      return isBought;
    },
    simulation: {
      isVisible: Boolean(simulated),
      onDismiss: () => setSimulated(undefined),
      onErrorCodePressed(code: string) {
        const checkout = simulated;
        setSimulated(undefined);
        if (!checkout) return;
        if (code === 'NORMAL_FLOW') handlePayment(checkout);
        else handlePaymentFailure(new CheckoutError(JSON.stringify({ error: { reason: code } })), checkout);
      },
    },
  };
}
