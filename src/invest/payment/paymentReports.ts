import type { Navigation } from '@/app/navigation/types';
import type { PaymentOrigin } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_PAYMENT_FAILED, EVENT_PAYMENT_SUCCESSFUL } from '@/names/events';
import { attribution } from '@/platform/attribution';
import { recordEvent } from '@/services/analytics';
import { createPaymentStatusActivity } from '@/services/crm';
import type { Cart } from '../cart';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { PaymentBankAccount, PaymentParams } from './types';

/** Reports a payment to analytics, to the CRM and to the attribution service. */
export function paymentReports(cart: Cart, origin: PaymentOrigin, payment: PaymentParams | undefined) {
  const amount = PaymentPageUtils.getTotalAmount(cart, origin);
  const way = {
    paymentMethod: payment?.method,
    upiAppName: PaymentPageUtils.getUpiAppNameFromParams(payment),
    upiHandle: PaymentPageUtils.getUpiHandleFromParams(payment),
  };
  const order = {
    productId: cart.productId,
    name: cart.name,
    investmentType: PaymentPageUtils.getInvestmentTypeAnalyticsText(cart.type),
    orderAmount: amount,
    type: cart.type,
  };
  const tellCrm = (status: 'Success' | 'Failed') =>
    createPaymentStatusActivity(cart.productId, cart.name, String(amount), status);

  return {
    proceeds(navigation: Navigation, account: PaymentBankAccount | undefined) {
      const extraInfo = {
        label: 'Proceed to payment',
        investmentAmount: amount,
        ...PaymentPageUtils.getFinalAnalyticsObject(navigation, origin),
        ...way,
        bankAccount: account ? PaymentPageUtils.getDisplayTextForBank(account) : '',
      };
      recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    },
    succeeded() {
      tellCrm('Success');
      recordEvent({ eventName: EVENT_PAYMENT_SUCCESSFUL, extraInfo: { ...order, ...way } });
      attribution.logStandardEvent('PURCHASE', { alias: cart.name });
    },
    failed(error: string) {
      tellCrm('Failed');
      recordEvent({ eventName: EVENT_PAYMENT_FAILED, extraInfo: { ...order, error, ...way } });
    },
  };
}
