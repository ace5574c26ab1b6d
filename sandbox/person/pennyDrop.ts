import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import { checkIfAlphabetsAndNumbers } from '@/services/validators';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { type BankAccount, type BankCheck, primaryAccount } from './bankAccounts';

type Account = Pick<BankAccount, 'accountNo' | 'ifscCode'>;

/** The bank answers with the second question. */
const QUESTIONS_BEFORE_ANSWER = 2;

/** What the bank will say, by how the account number ends: any other end is fine. Null: it never answers. */
const ANSWERS: Record<string, STATUS | null> = {
  '0001': STATUS.ACCOUNT_INVALID,
  '0002': STATUS.ACCOUNT_NAME_MISMATCH,
  '0003': STATUS.API_TECHNICAL_ERROR,
  '0004': null,
};
/** At this end its first answer is a technical error, the next one is fine. */
const STUMBLES = '0005';

/** No bank gives out a number with any other sign, as a UPI ID has. */
const endOf = ({ accountNo }: Account) => (checkIfAlphabetsAndNumbers(accountNo) ? accountNo.slice(-4) : '0001');

/** Questions asked so far about the account of each running check. */
const checksOf = perPerson(() => new Map<string, number>());
const keyOf = ({ accountNo, ifscCode }: Account) => `${ifscCode}/${accountNo}`;

function note(account: Account, check: BankCheck, person: Person, world: World): void {
  const primary = primaryAccount(person, world);
  if (primary && keyOf(primary) === keyOf(account)) primary.check = check;
}

/** Pays one rupee into the account, to learn from the bank whose it is. A known answer costs no second one. */
export function dropPenny(account: Account, person: Person, world: World): void {
  if (isNotedVerified(account, person, world)) {
    checksOf(person, world).set(keyOf(account), QUESTIONS_BEFORE_ANSWER);
    return;
  }
  checksOf(person, world).set(keyOf(account), 0);
  note(account, 'pending', person, world);
}

/** What the last check found, of an account that somebody was given with it. */
function earlierAnswer(account: Account, person: Person, world: World): STATUS | null {
  const primary = primaryAccount(person, world);
  const hasFailed = primary?.check === 'failed' && keyOf(primary) === keyOf(account);
  return hasFailed ? (ANSWERS[endOf(account)] ?? STATUS.ACCOUNT_INVALID) : null;
}

const isNotedVerified = (account: Account, person: Person, world: World): boolean => {
  const primary = primaryAccount(person, world);
  return primary?.check === 'verified' && keyOf(primary) === keyOf(account);
};

/** The bank's answer; null while there is none. */
export function bankAnswer(account: Account, person: Person, world: World): STATUS | null {
  const checks = checksOf(person, world);
  const asked = checks.get(keyOf(account));
  if (asked === undefined) return earlierAnswer(account, person, world);
  checks.set(keyOf(account), asked + 1);
  if (asked + 1 < QUESTIONS_BEFORE_ANSWER) return null;
  const end = endOf(account);
  if (end === STUMBLES && asked + 1 === QUESTIONS_BEFORE_ANSWER) return STATUS.API_TECHNICAL_ERROR;
  const answer = end in ANSWERS ? ANSWERS[end]! : STATUS.ACCOUNT_ACTIVE;
  if (!answer) return isNotedVerified(account, person, world) ? STATUS.ACCOUNT_ACTIVE : null;
  note(account, answer === STATUS.ACCOUNT_ACTIVE ? 'verified' : 'failed', person, world);
  return answer;
}

export function isConfirmed(account: Account, person: Person, world: World): boolean {
  const asked = checksOf(person, world).get(keyOf(account)) ?? 0;
  return asked >= QUESTIONS_BEFORE_ANSWER && !(endOf(account) in ANSWERS);
}
