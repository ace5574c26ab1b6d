import { MOST_ACCOUNTS } from '@/names/constants';
import { PaymentMethods } from '@/names/enums';
import { distinctDigits } from '@/services/accountDigits';
import type { Cart } from '../cart';
import { handleOf } from './methods/upiIds';
import { isPayLaterEnabled } from './orderRules';
import type { PaymentBankAccount, PaymentParams } from './types';

type NamedAccount = Pick<PaymentBankAccount, 'accountNo' | 'ifscCode'>;

/** "HDFC" and the given digits of the account number. The server may lack the IFSC code or the number. */
export const withBankCode = ({ ifscCode, bankCode }: Partial<PaymentBankAccount>, digits = ''): string =>
  `${(ifscCode || bankCode || 'Bank').slice(0, 4)} ${digits}`.trim();

/** "HDFC 4821", with more digits if another account in the list would look the same. */
export const getDisplayTextForBank = (
  account: NamedAccount & Partial<PaymentBankAccount>,
  listed: readonly PaymentBankAccount[] = [],
): string => withBankCode(account, account.accountNo?.slice(-distinctDigits(account, listed, 4)));

export const getDefaultBankAccount = (accounts: PaymentBankAccount[] | null | undefined) =>
  accounts?.find(({ verified }) => verified) ?? accounts?.[0];

/** The number is enough if the server lacks the IFSC code: the user must not pay from another account unawares. */
export const getNewlyAddedAccount = (accounts: PaymentBankAccount[] | null | undefined, added: NamedAccount) =>
  accounts?.find(
    ({ accountNo, ifscCode }) => accountNo === added.accountNo && (ifscCode ?? added.ifscCode) === added.ifscCode,
  ) ?? accounts?.[0];

/** The account that a payment was confirmed with. */
export const getPayingAccount = (
  accounts: PaymentBankAccount[] | undefined,
  payment: PaymentParams | undefined,
): PaymentBankAccount | undefined => accounts?.find(({ id }) => id === payment?.confirmationParams.bankId);

/** Unverified accounts count as well. */
export const mayAddAccount = (accounts: readonly unknown[] | undefined): boolean =>
  accounts !== undefined && accounts.length < MOST_ACCOUNTS;

/** The method of the last payment if it is available today, otherwise UPI. */
export function getDefaultMethod(
  lastMethod: PaymentMethods | undefined,
  payLaterFlag: boolean,
  upiAppsAvailable: boolean,
  amount: number,
  cart: Pick<Cart, 'isNfo'> | null,
): PaymentMethods {
  const isPayLater = lastMethod === PaymentMethods.PAY_LATER_WITH_MANDATE;
  if (isPayLater && isPayLaterEnabled(payLaterFlag, amount, cart)) return lastMethod;
  if (lastMethod && !isPayLater && lastMethod !== PaymentMethods.UPI_APP) return lastMethod;
  return upiAppsAvailable ? PaymentMethods.UPI_APP : PaymentMethods.UPI_COLLECT;
}

export function isPaymentMethodSupported(account: PaymentBankAccount | undefined, method: PaymentMethods): boolean {
  if (!account) return false;
  if (method === PaymentMethods.NETBANKING) return account.netbankingSupported;
  return method === PaymentMethods.PAY_LATER_WITH_MANDATE || account.upiSupported;
}

export const getUpiAppNameFromParams = (payment: PaymentParams | undefined): string =>
  payment?.method === PaymentMethods.UPI_APP ? payment.confirmationParams.appName : '';

export const getUpiHandleFromParams = (payment: PaymentParams | undefined): string =>
  payment?.method === PaymentMethods.UPI_COLLECT ? handleOf(payment.confirmationParams.upiId) : '';
