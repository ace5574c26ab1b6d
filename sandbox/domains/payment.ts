import type { DowntimeSeverity, ErrorFomat } from '@/names/schemaEnums';
import { type Context, type Domain, signedIn } from '../domain';
import { bankAccountsOf } from '../person/bankAccounts';

type Action = [label: string, target: string];

const HOME: Action = ['Home', 'HOME_PAGE'];
const ADD_BANK: Action = ['Add bank', 'ADD_BANK'];
const BACK: Action = ['Try again', 'GO_BACK'];

/** Messages to the user, by the gateway's reason. One action is a text below the message, two are buttons. */
const FAILURES: Record<string, { message: string; actions: Action[] }> = {
  payment_cancelled: { message: 'You left the payment. Nothing was debited, and no order was placed.', actions: [] },
  payment_timed_out: { message: 'The payment took too long. Nothing was debited.', actions: [] },
  payment_session_expired: { message: 'The payment took too long. Nothing was debited.', actions: [] },
  incorrect_otp: { message: 'The bank did not accept the OTP. Nothing was debited.', actions: [] },
  bank_account_validation_failed: {
    message: 'You paid from another account than the one verified here. Your bank returns the money in 5 to 7 days.',
    actions: [ADD_BANK, HOME],
  },
  bank_account_invalid: {
    message: 'This account can’t be used for payments. Please add another one.',
    actions: [ADD_BANK, HOME],
  },
  insufficient_funds: { message: 'There is not enough money in this account.', actions: [BACK] },
};

const OTHER_FAILURE = { message: 'The payment did not go through. Nothing was debited.', actions: [BACK] };

const FORMATS: ErrorFomat[] = ['ERROR_BANNER', 'ERROR_PAGE_CTA_1', 'ERROR_PAGE_CTA_2'];

function errorConfig(reasonCode: string) {
  const { message, actions } = (Object.hasOwn(FAILURES, reasonCode) && FAILURES[reasonCode]) || OTHER_FAILURE;
  return {
    reasonCode,
    errorFormat: FORMATS[actions.length],
    errorMessage: message,
    ctas: actions.map(([label, target]) => ({ label, target })),
  };
}

const downtime = (method: string, instrument: string, severity: DowntimeSeverity) => ({ method, instrument, severity });

const DOWNTIMES = {
  netbanking: [downtime('netbanking', 'YESB', 'HIGH'), downtime('netbanking', 'SBIN', 'MEDIUM')],
  upiPsps: [downtime('upi', 'com.mobikwik_new', 'HIGH'), downtime('upi', 'com.sbi.upi', 'MEDIUM')],
  upiHandles: [downtime('upi', 'ikwik', 'HIGH'), downtime('upi', 'sbi', 'MEDIUM')],
};

/** Banks whose accounts can't be used for UPI. */
const WITHOUT_UPI = ['BARB'];

/** The primary account first: the app proposes the first one that is verified. */
function paymentAccounts(context: Context) {
  const accounts = bankAccountsOf(signedIn(context), context.world);
  const inOrder = accounts.toSorted((one, other) => Number(other.primary) - Number(one.primary));
  return inOrder.map(({ check, ...account }) => ({
    ...account,
    verified: check === 'verified',
    netbankingSupported: true,
    upiSupported: !WITHOUT_UPI.includes(account.bankCode),
  }));
}

export const domain: Domain = {
  name: 'payment',
  resolvers: {
    Query: {
      getConfigForRazorpayError: (
        _: unknown,
        { razorPayErrorData }: { razorPayErrorData?: { reasonCode?: string | null } | null },
      ) => errorConfig(razorPayErrorData?.reasonCode ?? 'NA'),
      /** Every well-formed UPI id exists, except those that begin with "unknown". */
      validateVpa(_: unknown, { vpaId }: { vpaId: string }, context) {
        const { fullName } = signedIn(context);
        const success = /^[\w.-]{2,}@[a-z]{2,}$/i.test(vpaId) && !vpaId.startsWith('unknown');
        return { success, vpa: vpaId, customer_name: success ? fullName : null };
      },
      downtimeDetails: () => DOWNTIMES,
      userBankAccountsForPayment: (_: unknown, _args: unknown, context) => paymentAccounts(context),
      userBankAccountsForPaymentv2: (_: unknown, _args: unknown, context) => paymentAccounts(context),
    },
  },
};
