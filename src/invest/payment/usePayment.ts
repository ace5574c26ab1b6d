import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useIsOpen } from '@/app/useIsOpen';
import { useSendOnce } from '@/app/useSendOnce';
import { PaymentMethods, type PaymentOrigin } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_PAYMENT_FAILED, EVENT_PAYMENT_SUCCESSFUL } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { ErrorFomat, PaymentMode } from '@/names/schemaEnums';
import { attribution } from '@/platform/attribution';
import { gateway } from '@/platform/gateway';
import { CheckoutError } from '@/platform/gateway/CheckoutError';
import type { CheckoutResult } from '@/platform/gateway/types';
import { recordEvent } from '@/services/analytics';
import { createPaymentStatusActivity } from '@/services/crm';
import { isAndroid, isNonProd } from '@/services/platformChecks';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { Cart } from '../cart';
import {
  GetConfigForRazorpayErrorDocument,
  ProcessPaymentDocument,
  UpdateCartAndPlaceOrderForPackV2Document,
  type UpdateCartAndPlaceOrderForPackV2MutationVariables,
} from '../documents.generated';
import { checkoutOptions, type PlacedOrder } from './checkoutOptions';
import { watchOrders } from './orderOutcome';
import { PaymentPageUtils } from './PaymentPageUtils';
import { DEFAULT_ERROR_CONFIG, type PaymentErrorConfig, reasonOf } from './paymentErrors';
import type { PaymentParams } from './types';
import type { PaymentData } from './usePaymentData';

/** Gives the waiting sheet time to be seen before the gateway covers it. */
const CHECKOUT_DELAY_MS = 500;
const UNCONFIRMED =
  'We could not confirm your payment yet. Please look into your orders and your bank account before you pay again.';

const INCOMPLETE = 'Something went wrong. Please try again later.';
const RECEIVED =
  'We have received your order, but it is not paid yet. No money has left your account. You will find the order under your orders.';
const NOT_RECEIVED = 'Your order did not reach us, and no money has left your account. Please try again.';
const UNKNOWN =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

/** Nobody who looks away for a moment should miss it and pay again. */
const UNCONFIRMED_MS = 30_000;

/** "ordering" until the gateway has taken over, "confirming" while the server hears of the payment. */
type Stage = 'idle' | 'ordering' | 'confirming';

type OrderRequest = UpdateCartAndPlaceOrderForPackV2MutationVariables;

interface Purchase {
  cart: Cart;
  origin: PaymentOrigin;
  data: PaymentData | undefined;
  /** Of the code that was right on this visit. */
  token: { current: string | undefined };
}

/** From the confirmed way to pay to the placed order. Money requests go out once; whatever got lost is asked for. */
export function usePayment({ cart, origin, data, token }: Purchase) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const [stage, setStage] = useState<Stage>('idle');
  const [orderError, setOrderError] = useState('');
  const [simulated, setSimulated] = useState<PlacedOrder>();
  const current = useRef<PaymentParams>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isPaying = useRef(false);
  const orders = useRef<ReturnType<typeof watchOrders>>(undefined);
  const isOpen = useIsOpen();
  useEffect(() => {
    orders.current = watchOrders(client);
    return () => clearTimeout(timer.current);
  }, [client]);

  const placing = useSendOnce<{ order?: PlacedOrder }, [OrderRequest]>({
    async send(variables) {
      const mutation = UpdateCartAndPlaceOrderForPackV2Document;
      const { data: answer } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      return { order: answer?.updateCartAndPlaceOrderForPackV2 ?? { checkoutParams: null } };
    },
    /** An order whose answer got lost can't be paid from here any more: nobody else knows its checkout. */
    look: async ({ items }) => ((await orders.current?.isPlaced(items)) ? {} : undefined),
  });

  const amount = PaymentPageUtils.getTotalAmount(cart, origin);
  const asked = () => PaymentPageUtils.getOrderPlacementVariables(origin, cart, token.current);
  const isKnownAsPaid = async () => (await orders.current?.isPaid(asked().items)) ?? false;
  const reported = () => ({
    paymentMethod: current.current?.method,
    upiAppName: PaymentPageUtils.getUpiAppNameFromParams(current.current),
    upiHandle: PaymentPageUtils.getUpiHandleFromParams(current.current),
  });
  const reportedCart = {
    productId: cart.productId,
    name: cart.name,
    investmentType: PaymentPageUtils.getInvestmentTypeAnalyticsText(cart.type),
    orderAmount: amount,
    type: cart.type,
  };
  const tellCrm = (status: 'Success' | 'Failed') =>
    createPaymentStatusActivity(cart.productId, cart.name, String(amount), status);

  const rest = () => {
    isPaying.current = false;
    setStage('idle');
  };

  const leaveWith = (text: string, duration?: number) => {
    rest();
    PaymentPageUtils.showErrorBanner(text, theme, duration);
    navigation.goBack();
  };

  const showErrorByConfig = ({ errorFormat, errorMessage, ctas }: PaymentErrorConfig) => {
    if (errorFormat === ErrorFomat.ERROR_BANNER || !isOpen.current) return leaveWith(errorMessage);
    rest();
    const addBankAllowed = PaymentPageUtils.mayAddAccount(data?.bankList);
    navigation.replace(RouteNames.PAYMENTS_ERROR_ROUTE, { ctas, message: errorMessage, errorFormat, addBankAllowed });
  };

  const payingAccount = () => data?.bankList.find(({ id }) => id === current.current?.confirmationParams.bankId);

  const configOf = async (reasonCode: string, order: PlacedOrder): Promise<PaymentErrorConfig> => {
    const account = payingAccount();
    const razorPayErrorData = {
      reasonCode,
      bankName: account?.nameOfBank || account?.bank,
      userEmail: order.checkoutParams?.prefill.email,
      orderId: order.checkoutParams?.order_id,
      paymentMethod: current.current?.method,
      accountNumber: account?.accountNo,
    };
    try {
      const query = GetConfigForRazorpayErrorDocument;
      const answer = await client.query({ query, variables: { razorPayErrorData }, fetchPolicy: 'no-cache' });
      return answer.data?.getConfigForRazorpayError ?? DEFAULT_ERROR_CONFIG;
    } catch {
      return DEFAULT_ERROR_CONFIG;
    }
  };

  const showPlacedOrder = () => {
    tellCrm('Success');
    recordEvent({ eventName: EVENT_PAYMENT_SUCCESSFUL, extraInfo: { ...reportedCart, ...reported() } });
    attribution.logStandardEvent('PURCHASE', { alias: cart.name });
    rest();
    const open = isOpen.current ? navigation.replace : navigation.push;
    open(RouteNames.ORDER_PLACED_ROUTE, { investmentType: cart.type });
  };

  const handlePaymentFailure = async (error: unknown, order: PlacedOrder) => {
    setStage('confirming');
    const description = error instanceof CheckoutError ? error.description : undefined;
    const reason = reasonOf(description);
    const [isPaid, config] = await Promise.all([
      // A UPI app may have paid although its user came back another way.
      isKnownAsPaid(),
      reason ? configOf(reason, order) : DEFAULT_ERROR_CONFIG,
    ]);
    if (isPaid) return showPlacedOrder();
    tellCrm('Failed');
    const extraInfo = { ...reportedCart, error: reason ?? description ?? String(error), ...reported() };
    recordEvent({ eventName: EVENT_PAYMENT_FAILED, extraInfo });
    showErrorByConfig(config);
  };

  const handlePaymentSuccess = async (result: CheckoutResult, { useCase }: PlacedOrder) => {
    setStage('confirming');
    const variables = {
      paymentId: result.razorpay_payment_id,
      orderId: result.razorpay_order_id,
      signature: result.razorpay_signature,
      useCase,
    };
    const isConfirmed = await client.mutate({ mutation: ProcessPaymentDocument, variables }).then(
      ({ data: answer }) => answer?.processPayment?.success === true,
      () => false,
    );
    // The money has left the account, so whatever went wrong since, the order must not be said to have failed.
    if (isConfirmed || (await isKnownAsPaid())) showPlacedOrder();
    else leaveWith(UNCONFIRMED, UNCONFIRMED_MS);
  };

  const remember = (payment: PaymentParams) => {
    PaymentPageUtils.savePaymentData(payment);
    if (payment.method === PaymentMethods.UPI_COLLECT && payment.confirmationParams.saveUpiId) {
      PaymentPageUtils.saveUpiId(payment.confirmationParams.upiId, data?.upiSuggestions);
    }
  };

  const handlePayment = async (order: PlacedOrder) => {
    const payment = current.current;
    if (!payment || !order.checkoutParams) return;
    isPaying.current = true;
    let result: CheckoutResult;
    try {
      const checkout = gateway.open(checkoutOptions(order.checkoutParams, payment, payingAccount()));
      setStage('idle');
      result = await checkout;
    } catch (error) {
      return handlePaymentFailure(error, order);
    }
    // A session may have ended under the checkout: nothing of its user is kept for the next one.
    if (isOpen.current) remember(payment);
    await handlePaymentSuccess(result, order);
  };

  const failOrder = (message: string) => {
    rest();
    setOrderError(message);
  };

  const handleNormalOrders = async () => {
    const payment = current.current;
    if (!payment || isPaying.current || !isOpen.current) return;
    isPaying.current = true;
    setStage('ordering');
    const variables = {
      ...asked(),
      bankDetailsId: payment.confirmationParams.bankId,
      mode: payment.method === PaymentMethods.NETBANKING ? PaymentMode.NET_BANKING : PaymentMode.UPI,
    };
    const outcome = await placing.send(variables);
    // Whoever has left meanwhile must not meet a checkout on another screen.
    if (!outcome || !isOpen.current) return;
    if (outcome.is === 'unknown') return failOrder(UNKNOWN);
    if (outcome.is === 'refused') return failOrder(outcome.text ?? NOT_RECEIVED);
    // One code confirms one order.
    token.current = undefined;
    const { order } = outcome.answer;
    if (!order) return failOrder(RECEIVED);
    if (!order.checkoutParams) return failOrder(INCOMPLETE);
    if (isNonProd() && isAndroid()) {
      rest();
      return setSimulated(order);
    }
    timer.current = setTimeout(() => handlePayment(order), CHECKOUT_DELAY_MS);
  };

  return {
    stage,
    orderError,
    /** What the section handed over last. */
    payment: current.current,
    choose(payment: PaymentParams) {
      current.current = payment;
    },
    recordProceed() {
      const account = data?.selectedBankAccount;
      const extraInfo = {
        label: 'Proceed to payment',
        investmentAmount: amount,
        ...PaymentPageUtils.getFinalAnalyticsObject(navigation, origin),
        ...reported(),
        bankAccount: account ? PaymentPageUtils.getDisplayTextForBank(account) : '',
      };
      recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    },
    pay: handleNormalOrders,
    simulation: {
      isVisible: Boolean(simulated),
      onDismiss: () => setSimulated(undefined),
      onErrorCodePressed(code: string) {
        const order = simulated;
        setSimulated(undefined);
        if (!order) return;
        if (code === 'NORMAL_FLOW') handlePayment(order);
        else handlePaymentFailure(new CheckoutError(JSON.stringify({ error: { reason: code } })), order);
      },
    },
  };
}
