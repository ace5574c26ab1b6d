import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { type BankAccount, type BankCheck, primaryAccount } from './bankAccounts';

type Account = Pick<BankAccount, 'accountNo' | 'ifscCode'>;

/** The bank answers with the second question. */
const QUESTIONS_BEFORE_ANSWER = 2;

/** What the bank will say, by how the account number ends: any other end is fine. */
const ANSWERS: Record<string, STATUS> = {
  '0001': STATUS.ACCOUNT_INVALID,
  '0002': STATUS.ACCOUNT_NAME_MISMATCH,
  '0003': STATUS.API_TECHNICAL_ERROR,
  '0004': STATUS.CLIENT_TIMEOUT,
};

/** Questions asked so far about the account of each running check. */
const checksOf = perPerson(() => new Map<string, number>());
const keyOf = ({ accountNo, ifscCode }: Account) => `${ifscCode}/${accountNo}`;

function note(account: Account, check: BankCheck, person: Person, world: World): void {
  const primary = primaryAccount(person, world);
  if (primary && keyOf(primary) === keyOf(account)) primary.check = check;
}

/** Pays one rupee into the account, to learn from the bank whose it is. */
export function dropPenny(account: Account, person: Person, world: World): void {
  checksOf(person, world).set(keyOf(account), 0);
  note(account, 'pending', person, world);
}

/** The bank's answer; null while there is none. */
export function bankAnswer(account: Account, person: Person, world: World): STATUS | null {
  const checks = checksOf(person, world);
  const asked = checks.get(keyOf(account));
  if (asked === undefined) return null;
  checks.set(keyOf(account), asked + 1);
  if (asked + 1 < QUESTIONS_BEFORE_ANSWER) return null;
  const answer = ANSWERS[account.accountNo.slice(-4)] ?? STATUS.ACCOUNT_ACTIVE;
  note(account, answer === STATUS.ACCOUNT_ACTIVE ? 'verified' : 'failed', person, world);
  return answer;
}

export function isConfirmed(account: Account, person: Person, world: World): boolean {
  const asked = checksOf(person, world).get(keyOf(account)) ?? 0;
  return asked >= QUESTIONS_BEFORE_ANSWER && !(account.accountNo.slice(-4) in ANSWERS);
}
