import { useApolloClient } from '@apollo/client/react';
import { PaymentMethods } from '@/names/enums';
import { CheckoutError, UnknownCheckoutOutcome } from '@/platform/gateway/CheckoutError';
import type { CheckoutResult } from '@/platform/gateway/types';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { paymentOf } from './orderHistory';
import { PaymentPageUtils } from './PaymentPageUtils';
import { askErrorConfig, mayStillBePaid, reasonOf } from './paymentErrors';
import { paymentReports } from './paymentReports';
import type { Ending, OrderToPlace, PaymentBankAccount, PaymentParams } from './types';
import { useConfirmation } from './useConfirmation';
import type { PayableOrder } from './usePlacing';

const UNHEARD: Ending = {
  is: 'inDoubt',
  text: 'We have not heard of a payment. If your bank or your UPI app says that you have paid, please do not pay again: your order will show under your orders.',
};
export const UNCONFIRMED: Ending = {
  is: 'inDoubt',
  text: 'We could not confirm your payment yet. You will find the order under your orders. Please look there and into your bank account before you pay again.',
};

const LONGEST_WAIT_MS = 60_000;

/** Stops waiting after a minute. The app still finds out the ending. */
export const atMostAMinute = (ending: Promise<Ending>): Promise<Ending> =>
  Promise.race([whileSessionLasts(ending), pause(LONGEST_WAIT_MS).then(() => UNCONFIRMED)]);

/** Kept for the next payment. */
function remember(payment: PaymentParams): void {
  PaymentPageUtils.savePaymentData(payment);
  if (payment.method === PaymentMethods.UPI_COLLECT && payment.confirmationParams.saveUpiId) {
    PaymentPageUtils.saveUpiId(payment.confirmationParams.upiId);
  }
}

/** Finds out how a payment has ended, once its checkout has closed, and reports it. */
export function useEnding(
  { cart, origin }: Pick<OrderToPlace, 'cart' | 'origin'>,
  bankList: PaymentBankAccount[] | undefined,
) {
  const client = useApolloClient();
  const confirm = useConfirmation();

  const succeed = ({ payment }: PayableOrder): Ending => {
    paymentReports(cart, origin, payment).succeeded();
    return { is: 'paid' };
  };

  const explainFailure = async (error: unknown, order: PayableOrder): Promise<Ending> => {
    const { payment, checkoutParams } = order;
    const description = error instanceof CheckoutError ? error.description : undefined;
    const reasonCode = reasonOf(description);
    const account = PaymentPageUtils.getPayingAccount(bankList, payment);
    const [outcome, config] = await Promise.all([
      // The UPI app may have paid, though the gateway reports a failure because the user came back another way.
      paymentOf(client, order),
      askErrorConfig(client, {
        reasonCode,
        bankName: account?.nameOfBank || account?.bank,
        userEmail: checkoutParams.prefill?.email,
        orderId: checkoutParams.order_id,
        paymentMethod: payment.method,
        accountNumber: account?.accountNo,
      }),
    ]);
    if (outcome === 'paid') return succeed(order);
    if (outcome === 'unknown' || error instanceof UnknownCheckoutOutcome) return UNCONFIRMED;
    paymentReports(cart, origin, payment).failed(reasonCode ?? description ?? String(error));
    if (outcome !== 'refused' && mayStillBePaid(payment.method, reasonCode)) return UNHEARD;
    return { is: 'notPaid', error: { ...config, addBankAllowed: PaymentPageUtils.mayAddAccount(bankList) } };
  };

  return async (closed: PromiseSettledResult<CheckoutResult>, order: PayableOrder): Promise<Ending> => {
    if (closed.status === 'rejected') return explainFailure(closed.reason, order);
    remember(order.payment);
    // The money has left the account, so the app must not say that the order failed, whatever goes wrong from now on.
    return (await confirm(closed.value, order)) ? succeed(order) : UNCONFIRMED;
  };
}
