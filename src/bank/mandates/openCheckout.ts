import { unreported } from '@/invest/payment/unreported';
import { gateway } from '@/platform/gateway';
import { UnknownCheckoutOutcome } from '@/platform/gateway/CheckoutError';
import type { GatewayCheckoutOptions } from '@/platform/gateway/types';
import { whileSessionLasts } from '@/services/sessionSpan';
import type { OpenMandate } from './openMandates';

const checkoutOptions = ({ checkout, wish: { payer } }: OpenMandate): GatewayCheckoutOptions => ({
  currency: 'INR',
  // The server counts in paise here.
  amount: Number(checkout.amount),
  contact: checkout.prefill?.contact ?? '',
  email: checkout.prefill?.email ?? '',
  description: checkout.name ?? '',
  order_id: checkout.orderId ?? '',
  key_id: checkout.key ?? '',
  recurring: checkout.recurring ?? undefined,
  method: 'emandate',
  ...(payer.bankCode ? { bank: payer.bankCode } : null),
  customer_id: checkout.customerId ?? undefined,
});

/** Opens the bank's page. False if the user has left it, or if the bank has refused the mandate. */
export async function openCheckout(mandate: OpenMandate): Promise<boolean> {
  mandate.state = { is: 'opened' };
  try {
    const { razorpay_payment_id: paymentId } = await whileSessionLasts(gateway.open(checkoutOptions(mandate)));
    mandate.state = { is: 'approved', paymentId };
    // Stored, since the app may end before the server knows it.
    await unreported.note(paymentId, { mandate: { paymentId, useCase: mandate.useCase } });
    return true;
  } catch (error) {
    return error instanceof UnknownCheckoutOutcome;
  }
}
