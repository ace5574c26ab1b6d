import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';
import { BANK_NAMES } from './bankNames';

/** State of the "penny drop", which pays one rupee into the account to compare the owner's name. */
export type BankCheck =
  | 'notDone'
  | 'pending'
  /** The name did not match. The user can correct the details or send a document. */
  | 'failed'
  /** The operations team reviews a document. */
  | 'underApproval'
  | 'verified';

export interface BankAccount {
  id: number;
  accountNo: string;
  ifscCode: string;
  /** The bank's name in capitals, and as users read it. */
  bank: string;
  nameOfBank: string;
  /** The payment gateway's code for the bank. */
  bankCode: string;
  branchName: string;
  cityOfBank: string;
  accountType: string;
  bankLogoUrl: string;
  primary: boolean;
  check: BankCheck;
}

type Numbers = Pick<BankAccount, 'accountNo' | 'ifscCode'>;

export function isKnownIfsc(ifscCode: string): boolean {
  return /^[A-Z]{4}0[A-Z0-9]{6}$/.test(ifscCode) && ifscCode.slice(0, 4) in BANK_NAMES;
}

/** Account numbers are unique within a bank, so branches are not compared. */
export const isSameAccount = (one: Numbers, other: Numbers): boolean =>
  one.accountNo === other.accountNo && one.ifscCode.slice(0, 4) === other.ifscCode.slice(0, 4);

/** Fills in missing details from the branch code. */
export function bankAccount(
  given: Pick<BankAccount, 'id' | 'accountNo' | 'ifscCode'> & Partial<BankAccount>,
): BankAccount {
  const bankCode = given.ifscCode.slice(0, 4);
  const nameOfBank = BANK_NAMES[bankCode] || given.nameOfBank || bankCode;
  return {
    bank: nameOfBank.toUpperCase(),
    branchName: 'KORAMANGALA',
    cityOfBank: 'BANGALORE',
    accountType: 'SB',
    primary: false,
    check: 'notDone',
    ...given,
    nameOfBank,
    bankCode,
    bankLogoUrl: `/images/banks/${bankCode.toLowerCase()}.png`,
  };
}

/** The accounts that the person has at banks, whether the app knows them yet or not. */
export function accountsAtBanks({ userId }: Person): [BankAccount, BankAccount] {
  const own = Number(userId) % 1000;
  const first = bankAccount({
    id: own * 10 + 1,
    accountNo: `50100123${String(own).padStart(5, '0')}1`,
    ifscCode: 'HDFC0000001',
    primary: true,
    check: 'verified',
  });
  const second = bankAccount({
    id: own * 10 + 2,
    accountNo: `202198${String(own).padStart(5, '0')}7`,
    ifscCode: 'SBIN0000003',
    branchName: 'FORT',
    cityOfBank: 'MUMBAI',
    check: 'verified',
  });
  return [first, second];
}

export const bankAccountsOf = perPerson<BankAccount[]>((person) => {
  if (!reached(person, 'detailsGiven')) return [];
  return accountsAtBanks(person).slice(0, reached(person, 'veteran') ? 2 : 1);
});

/** The earlier details of corrected accounts, oldest first. */
export const formerDetailsOf = perPerson<{ until: Date; account: BankAccount }[]>(() => []);

/** The account's details at a moment, since earlier payments went to the old account. */
export function accountAt(account: BankAccount, moment: Date, ...of: Parameters<typeof bankAccountsOf>): BankAccount {
  return (
    formerDetailsOf(...of).find((former) => former.account.id === account.id && former.until > moment)?.account ??
    account
  );
}

/** Removes an account that is the same as a corrected one. */
export function removeDuplicate(account: BankAccount, person: Person, world: World): void {
  const accounts = bankAccountsOf(person, world);
  const duplicate = accounts.find((other) => other !== account && isSameAccount(other, account));
  if (!duplicate) return;
  formerDetailsOf(person, world).push({ until: world.clock.now(), account: duplicate });
  accounts.splice(accounts.indexOf(duplicate), 1);
}

/** The account with this id, also if it was removed since. */
export const accountOfId = (id: number | null, ...of: Parameters<typeof bankAccountsOf>): BankAccount | undefined =>
  bankAccountsOf(...of).find((account) => account.id === id) ??
  formerDetailsOf(...of).findLast(({ account }) => account.id === id)?.account;

export function primaryAccount(...of: Parameters<typeof bankAccountsOf>): BankAccount | undefined {
  return bankAccountsOf(...of).find((account) => account.primary);
}

export function nextAccountId(person: Person, accounts: BankAccount[]): number {
  return Math.max((Number(person.userId) % 1000) * 10, ...accounts.map((account) => account.id)) + 1;
}
