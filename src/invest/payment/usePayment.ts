import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { PaymentMethods } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { ErrorFomat } from '@/names/schemaEnums';
import { gateway } from '@/platform/gateway';
import { CheckoutError, UnheardCheckout } from '@/platform/gateway/CheckoutError';
import type { CheckoutResult } from '@/platform/gateway/types';
import { toast } from '@/platform/toast';
import { isAndroid, isNonProd } from '@/services/platformChecks';
import { whileSessionLasts } from '@/services/sessionSpan';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ProcessPaymentDocument } from '../documents.generated';
import { checkoutOptions, type PlacedOrder } from './checkoutOptions';
import { PaymentPageUtils } from './PaymentPageUtils';
import { askErrorConfig, DEFAULT_ERROR_CONFIG, type PaymentErrorConfig, reasonOf } from './paymentErrors';
import { paymentReports } from './paymentReports';
import type { PaymentParams } from './types';
import type { PaymentData } from './usePaymentData';
import { type Purchase, usePlacing } from './usePlacing';

/** Gives the waiting sheet time to be seen before the gateway covers it. */
const CHECKOUT_DELAY_MS = 500;
const UNCONFIRMED =
  'We could not confirm your payment yet. Please look into your orders and your bank account before you pay again.';

/** For whoever has left the payment meanwhile. */
export const ORDER_PLACED = 'Your order is placed. You find it in your orders.';

/** Nobody who looks away for a moment should miss it and pay again. */
const UNCONFIRMED_MS = 30_000;

/** "ordering" until the gateway has taken over, "confirming" while the server hears of the payment. */
type Stage = 'idle' | 'ordering' | 'confirming';

/** From the confirmed way to pay to the paid order. Money requests go out once; whatever got lost is asked for. */
export function usePayment({ data, ...purchase }: Purchase & { data: PaymentData | undefined }) {
  const { cart, origin } = purchase;
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const [stage, setStage] = useState<Stage>('idle');
  const [orderError, setOrderError] = useState('');
  const [simulated, setSimulated] = useState<PlacedOrder>();
  const current = useRef<PaymentParams>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isPaying = useRef(false);
  const { place, isKnownAsPaid } = usePlacing(purchase);
  useEffect(() => () => clearTimeout(timer.current), []);

  const reports = () => paymentReports(cart, origin, current.current);
  const payingAccount = () => data?.bankList.find(({ id }) => id === current.current?.confirmationParams.bankId);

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
    if (errorFormat === ErrorFomat.ERROR_BANNER || !navigation.isFocused()) return leaveWith(errorMessage);
    rest();
    const addBankAllowed = PaymentPageUtils.mayAddAccount(data?.bankList);
    navigation.replace(RouteNames.PAYMENTS_ERROR_ROUTE, { ctas, message: errorMessage, errorFormat, addBankAllowed });
  };

  const configOf = (reasonCode: string, { checkoutParams }: PlacedOrder) => {
    const account = payingAccount();
    return askErrorConfig(client, {
      reasonCode,
      bankName: account?.nameOfBank || account?.bank,
      userEmail: checkoutParams?.prefill.email,
      orderId: checkoutParams?.order_id,
      paymentMethod: current.current?.method,
      accountNumber: account?.accountNo,
    });
  };

  const showPlacedOrder = () => {
    reports().succeeded();
    rest();
    navigation.whileAway(() => toast.show({ text: ORDER_PLACED, type: 'success', duration: 8000 }));
    navigation.whenSeen(() => navigation.replace(RouteNames.ORDER_PLACED_ROUTE, { investmentType: cart.type }));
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
    if (error instanceof UnheardCheckout) return leaveWith(UNCONFIRMED, UNCONFIRMED_MS);
    reports().failed(reason ?? description ?? String(error));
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
      ({ data: answer }) => Boolean(answer?.processPayment),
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
      const options = checkoutOptions(order.checkoutParams, payment, payingAccount());
      const checkout = whileSessionLasts(gateway.open(options));
      setStage('idle');
      result = await checkout;
    } catch (error) {
      return handlePaymentFailure(error, order);
    }
    remember(payment);
    await handlePaymentSuccess(result, order);
  };

  const handleNormalOrders = async () => {
    const payment = current.current;
    if (!payment || isPaying.current || !navigation.isFocused()) return;
    isPaying.current = true;
    setStage('ordering');
    const order = await place(payment);
    if (!order) return;
    if (typeof order === 'string') {
      rest();
      return setOrderError(order);
    }
    if (isNonProd() && isAndroid()) {
      rest();
      return setSimulated(order);
    }
    // Whoever has left meanwhile must not meet a checkout on another screen.
    timer.current = setTimeout(() => navigation.whenSeen(() => void handlePayment(order)), CHECKOUT_DELAY_MS);
  };

  return {
    stage,
    orderError,
    /** What the section handed over last. */
    payment: current.current,
    choose(payment: PaymentParams) {
      current.current = payment;
    },
    recordProceed: () => reports().proceeds(navigation, data?.selectedBankAccount),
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
