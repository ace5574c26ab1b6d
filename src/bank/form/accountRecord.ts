import type { GetUserAndBankDetailsQuery } from '@/api/documents/banks.generated';
import type { UserBankDetailsInput } from '@/api/schema.generated';
import { MOST_ACCOUNTS } from '@/names/constants';
import { NumberFormatUtils } from '@/services/numberFormat';

/** An account as the forms send it to be saved, checked or added. */
export type AccountRecord = Pick<
  UserBankDetailsInput,
  'accountNo' | 'bank' | 'branchName' | 'ifscCode' | 'cityOfBank' | 'nameOfBank'
>;

/** A branch as the forms store it. The bank is a name or a code: "HDFC BANK" or "HDFC_BANK". */
export interface ChosenBranch {
  bank: string;
  branch: string;
  ifsc: string;
  city: string;
}

export function accountRecord(accountNo: string, { bank, branch, ifsc, city }: ChosenBranch): AccountRecord {
  const name = bank.trim();
  return {
    accountNo,
    bank: name.replaceAll(' ', '_'),
    branchName: branch,
    ifscCode: ifsc,
    cityOfBank: city,
    nameOfBank: name.replaceAll('_', ' '),
  };
}

/** Identifies an account by its numbers, since it gets another id if it is deleted and added again. */
export const accountKey = ({ accountNo, ifscCode }: Pick<AccountRecord, 'accountNo' | 'ifscCode'>): string =>
  `${ifscCode} ${accountNo}`;

const bankOf = (ifscCode: string): string => ifscCode.slice(0, 4);

type Numbers = Record<'accountNo' | 'ifscCode', string>;

/**
 * Whether two accounts differ only by a typing error: a wrong, missing, surplus or swapped digit, or another branch.
 */
export function isCorrectionOf(account: Numbers, before: Numbers): boolean {
  if (bankOf(account.ifscCode) !== bankOf(before.ifscCode)) return false;
  let [now, then] = [account.accountNo, before.accountNo];
  while (now && now[0] === then[0]) [now, then] = [now.slice(1), then.slice(1)];
  while (now && now.at(-1) === then.at(-1)) [now, then] = [now.slice(0, -1), then.slice(0, -1)];
  const isSwapped = now.length === 2 && now === [...then].reverse().join('');
  return isSwapped || Math.max(now.length, then.length) <= 1;
}

/** "STATE_BANK_OF_INDIA" reads State Bank Of India. */
export const bankWords = (bank: string): string => NumberFormatUtils.toPascalCase(bank.replaceAll('_', ' '));

/** The name of an account's bank. The server may have it in one of two fields only. */
export const bankNameOf = ({ nameOfBank, bank }: Pick<AccountRecord, 'nameOfBank' | 'bank'>): string =>
  nameOfBank || bankWords(bank ?? '') || 'Bank account';

/** The branch of a stored account; undefined if a part of it is missing. */
export function savedBranch(account: AccountRecord | null | undefined): ChosenBranch | undefined {
  const { bank, branchName: branch, ifscCode: ifsc, cityOfBank: city } = account ?? {};
  return bank && branch && ifsc && city ? { bank, branch, ifsc, city } : undefined;
}

type KnownAccounts = GetUserAndBankDetailsQuery['getAllBankAccounts'];

/**
 * Why an account can't be added to those that the user has; null if it can. A bank uses a number only once, so the same
 * number at another of its branches is the same account.
 */
export function additionProblem(
  accountNo: string,
  ifscCode: string,
  accounts: KnownAccounts,
): 'known' | 'tooMany' | null {
  const isKnown = accounts?.some((one) => one.accountNo === accountNo && bankOf(one.ifscCode) === bankOf(ifscCode));
  if (isKnown) return 'known';
  return (accounts?.length ?? 0) >= MOST_ACCOUNTS ? 'tooMany' : null;
}
