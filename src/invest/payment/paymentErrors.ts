import type { ApolloClient } from '@apollo/client';
import { PaymentMethods } from '@/names/enums';
import { ErrorFomat } from '@/names/schemaEnums';
import {
  GetConfigForRazorpayErrorDocument,
  type GetConfigForRazorpayErrorQuery,
  type GetConfigForRazorpayErrorQueryVariables,
} from '../documents.generated';

export type PaymentErrorConfig = Omit<
  NonNullable<GetConfigForRazorpayErrorQuery['getConfigForRazorpayError']>,
  '__typename'
>;

export const DEFAULT_ERROR_CONFIG: PaymentErrorConfig = {
  reasonCode: 'NA',
  errorFormat: ErrorFomat.ERROR_PAGE_CTA_1,
  errorMessage:
    'Oops! Transaction failed. We request you to make payment from the bank account / UPI ID that is verified on the App. If the issue still persists then try a different payment option or try again after sometime. ',
  ctas: [{ label: 'Go Back', target: 'GO_BACK' }],
};

type ErrorData = NonNullable<GetConfigForRazorpayErrorQueryVariables['razorPayErrorData']>;

/**
 * Asks the server which message and actions to show for a failed payment. Falls back to the default ones, as for a failure
 * without a reason.
 */
export async function askErrorConfig(
  client: ApolloClient,
  { reasonCode, ...payment }: Omit<ErrorData, 'reasonCode'> & { reasonCode: string | undefined },
): Promise<PaymentErrorConfig> {
  if (!reasonCode) return DEFAULT_ERROR_CONFIG;
  try {
    const query = GetConfigForRazorpayErrorDocument;
    const variables = { razorPayErrorData: { reasonCode, ...payment } };
    const { data } = await client.query({ query, variables, fetchPolicy: 'no-cache' });
    return data?.getConfigForRazorpayError ?? DEFAULT_ERROR_CONFIG;
  } catch {
    return DEFAULT_ERROR_CONFIG;
  }
}

/** The gateway describes failures as JSON. Returns the reason in it; undefined for any other text. */
export function reasonOf(description: string | undefined): string | undefined {
  try {
    const { error } = JSON.parse(description ?? '') as { error?: { reason?: unknown } };
    return typeof error?.reason === 'string' ? error.reason : undefined;
  } catch {
    return undefined;
  }
}

/** The gateway has not heard from the user's bank, which may still pay. */
const OUTCOME_OPEN: readonly string[] = [
  'payment_pending',
  'payment_pending_approval',
  'payment_timed_out',
  'payment_session_expired',
  'payment_collect_request_expired',
];

/** A UPI app also continues by itself after the user has closed the checkout. */
export const mayStillBePaid = (method: PaymentMethods, reason = ''): boolean =>
  OUTCOME_OPEN.includes(reason) || (reason === 'payment_cancelled' && method !== PaymentMethods.NETBANKING);

/** The errors that testers can simulate. The first one lets the payment proceed normally. */
export const RAZORPAY_ERROR_CODES = [
  'NORMAL_FLOW',
  'payment_declined',
  'payment_collect_request_expired',
  'payment_pending',
  'payment_pending_approval',
  'payment_session_expired',
  'payment_timed_out',
  'pin_not_set',
  'amount_less_than_minimum_amount',
  'bank_account_invalid',
  'bank_account_validation_failed',
  'bank_not_enabled',
  'bank_technical_error',
  'capture_failed',
  'gateway_technical_error',
  'insufficient_funds',
  'international_transaction_not_allowed',
  'invalid_vpa',
  'issuer_technical_error',
  'otp_expired',
  'payment_cancelled',
  'server_error',
  'incorrect_otp',
  'transaction_daily_limit_exceeded',
  'upi_app_technical_error',
  'user_not_registered_for_netbanking',
  'vpa_resolution_failed',
  'input_validation_failed',
  'invalid_amount',
  'payment_failed',
  'invalid_device',
] as const;
