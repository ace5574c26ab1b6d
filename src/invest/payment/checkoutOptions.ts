import { PaymentMethods } from '@/names/enums';
import type { GatewayCheckoutOptions } from '@/platform/gateway/types';
import type { UpdateCartAndPlaceOrderForPackV2Mutation } from '../documents.generated';
import type { PaymentBankAccount, PayNow } from './types';

export type PlacedOrder = NonNullable<UpdateCartAndPlaceOrderForPackV2Mutation['updateCartAndPlaceOrderForPackV2']>;
/** The order as the gateway knows it. */
export type GatewayOrder = NonNullable<PlacedOrder['checkoutParams']>;

/** The gateway expects whole paise. In floating point, 1234.35 × 100 is not a whole number, so it is rounded. */
export const inPaise = (rupees: string): number => Math.round(Number.parseFloat(rupees) * 100);

function methodOptions(payment: PayNow): Pick<GatewayCheckoutOptions, 'method'> & Partial<GatewayCheckoutOptions> {
  switch (payment.method) {
    case PaymentMethods.UPI_APP:
      return { method: 'upi', upi_app_package_name: payment.confirmationParams.appId, '_[flow]': 'intent' };
    case PaymentMethods.UPI_COLLECT:
      return { method: 'upi', vpa: payment.confirmationParams.upiId };
    case PaymentMethods.NETBANKING:
      return { method: 'netbanking' };
  }
}

export const checkoutOptions = (
  params: GatewayOrder,
  payment: PayNow,
  account: Pick<PaymentBankAccount, 'bankCode'> | undefined,
): GatewayCheckoutOptions => ({
  currency: 'INR',
  amount: inPaise(params.amount),
  contact: params.prefill.contact ?? '',
  email: params.prefill.email ?? '',
  description: params.name,
  order_id: params.order_id,
  key_id: params.key,
  ...methodOptions(payment),
  ...(account?.bankCode ? { bank: account.bankCode } : null),
});
