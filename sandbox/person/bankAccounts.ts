import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';

/** How far the check of an account is that pays one rupee into it and compares the owner's name. */
export type BankCheck =
  | 'notDone'
  | 'pending'
  /** The bank's answer did not fit; the user may correct the details or send a document. */
  | 'failed'
  /** A document awaits the operations team. */
  | 'underApproval'
  | 'verified';

export interface BankAccount {
  id: number;
  accountNo: string;
  ifscCode: string;
  /** Code-like name of the bank, and the one that people read. */
  bank: string;
  nameOfBank: string;
  /** The payment gateway's code of the bank. */
  bankCode: string;
  branchName: string;
  cityOfBank: string;
  accountType: string;
  bankLogoUrl: string;
  primary: boolean;
  check: BankCheck;
}

type Numbers = Pick<BankAccount, 'accountNo' | 'ifscCode'>;

/** Banks by the first letters of their branch codes. */
export const BANK_NAMES: Record<string, string> = {
  HDFC: 'HDFC Bank',
  ICIC: 'ICICI Bank',
  SBIN: 'State Bank of India',
  UTIB: 'Axis Bank',
  KKBK: 'Kotak Mahindra Bank',
  YESB: 'Yes Bank',
  PUNB: 'Punjab National Bank',
  BARB: 'Bank of Baroda',
};

export function isKnownIfsc(ifscCode: string): boolean {
  return /^[A-Z]{4}0[A-Z0-9]{6}$/.test(ifscCode) && ifscCode.slice(0, 4) in BANK_NAMES;
}

/** A bank gives a number once, whichever of its branches keeps the account. */
export const isSameAccount = (one: Numbers, other: Numbers): boolean =>
  one.accountNo === other.accountNo && one.ifscCode.slice(0, 4) === other.ifscCode.slice(0, 4);

/** What follows from the branch code stands in for whatever the app leaves out. */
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

export const bankAccountsOf = perPerson<BankAccount[]>((person) => {
  if (!reached(person, 'detailsGiven')) return [];
  const own = Number(person.userId) % 1000;
  const first = bankAccount({
    id: own * 10 + 1,
    accountNo: `50100123${String(own).padStart(5, '0')}1`,
    ifscCode: 'HDFC0000001',
    primary: true,
    check: 'verified',
  });
  if (!reached(person, 'veteran')) return [first];
  const second = bankAccount({
    id: own * 10 + 2,
    accountNo: `202198${String(own).padStart(5, '0')}7`,
    ifscCode: 'SBIN0000003',
    branchName: 'FORT',
    cityOfBank: 'MUMBAI',
    check: 'verified',
  });
  return [first, second];
});

/** What an account was until it was corrected, oldest first. */
export const formerDetailsOf = perPerson<{ until: Date; account: BankAccount }[]>(() => []);

/** The account as money met it at a moment: what was paid into the old one stays there. */
export function accountThen(account: BankAccount, moment: Date, ...of: Parameters<typeof bankAccountsOf>): BankAccount {
  return (
    formerDetailsOf(...of).find((former) => former.account.id === account.id && former.until > moment)?.account ??
    account
  );
}

/** The account that has become another one the person had already: they have it once. */
export function joinTwin(account: BankAccount, person: Person, world: World): void {
  const accounts = bankAccountsOf(person, world);
  const twin = accounts.find((other) => other !== account && isSameAccount(other, account));
  if (!twin) return;
  formerDetailsOf(person, world).push({ until: world.clock.now(), account: twin });
  accounts.splice(accounts.indexOf(twin), 1);
}

/** The account that had this id, be it that another one has taken its place. */
export const accountOfId = (id: number | null, ...of: Parameters<typeof bankAccountsOf>): BankAccount | undefined =>
  bankAccountsOf(...of).find((account) => account.id === id) ??
  formerDetailsOf(...of).findLast(({ account }) => account.id === id)?.account;

export function primaryAccount(...of: Parameters<typeof bankAccountsOf>): BankAccount | undefined {
  return bankAccountsOf(...of).find((account) => account.primary);
}

export function nextAccountId(person: Person, accounts: BankAccount[]): number {
  return Math.max((Number(person.userId) % 1000) * 10, ...accounts.map((account) => account.id)) + 1;
}
