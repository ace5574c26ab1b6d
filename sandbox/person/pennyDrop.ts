import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import { checkIfAlphabetsAndNumbers } from '@/services/validators';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { type BankAccount, type BankCheck, primaryAccount } from './bankAccounts';

type Account = Pick<BankAccount, 'accountNo' | 'ifscCode'>;

/** The second status request gets the bank's result. */
const QUESTIONS_BEFORE_ANSWER = 2;

/** The bank's result by the last digits of the account number; others are valid. With null, it never responds. */
const ANSWERS: Record<string, STATUS | null> = {
  '0001': STATUS.ACCOUNT_INVALID,
  '0002': STATUS.ACCOUNT_NAME_MISMATCH,
  '0003': STATUS.API_TECHNICAL_ERROR,
  '0004': null,
};
/** With these last digits, the first result is a technical error and the next one is a success. */
const FAILS_ONCE = '0005';

/** Numbers with other characters, such as a UPI ID, are invalid. */
const endOf = ({ accountNo }: Account) => (checkIfAlphabetsAndNumbers(accountNo) ? accountNo.slice(-4) : '0001');

/** Number of status requests so far, for each running check. */
const checksOf = perPerson(() => new Map<string, number>());
const keyOf = ({ accountNo, ifscCode }: Account) => `${ifscCode}/${accountNo}`;

function setPrimaryCheck(account: Account, check: BankCheck, person: Person, world: World): void {
  const primary = primaryAccount(person, world);
  if (primary && keyOf(primary) === keyOf(account)) primary.check = check;
}

/** Pays one rupee into the account to check its owner. An account that was verified before is not paid again. */
export function startPennyDrop(account: Account, person: Person, world: World): void {
  if (isVerifiedPrimary(account, person, world)) {
    checksOf(person, world).set(keyOf(account), QUESTIONS_BEFORE_ANSWER);
    return;
  }
  checksOf(person, world).set(keyOf(account), 0);
  setPrimaryCheck(account, 'pending', person, world);
}

/** The result of a check that had failed before, for accounts that tests have set up. */
function earlierAnswer(account: Account, person: Person, world: World): STATUS | null {
  const primary = primaryAccount(person, world);
  const hasFailed = primary?.check === 'failed' && keyOf(primary) === keyOf(account);
  return hasFailed ? (ANSWERS[endOf(account)] ?? STATUS.ACCOUNT_INVALID) : null;
}

const isVerifiedPrimary = (account: Account, person: Person, world: World): boolean => {
  const primary = primaryAccount(person, world);
  return primary?.check === 'verified' && keyOf(primary) === keyOf(account);
};

/** The bank's result, or null while there is none. */
export function bankAnswer(account: Account, person: Person, world: World): STATUS | null {
  const checks = checksOf(person, world);
  const requests = checks.get(keyOf(account));
  if (requests === undefined) return earlierAnswer(account, person, world);
  checks.set(keyOf(account), requests + 1);
  if (requests + 1 < QUESTIONS_BEFORE_ANSWER) return null;
  const end = endOf(account);
  if (end === FAILS_ONCE && requests + 1 === QUESTIONS_BEFORE_ANSWER) return STATUS.API_TECHNICAL_ERROR;
  const answer = end in ANSWERS ? ANSWERS[end]! : STATUS.ACCOUNT_ACTIVE;
  if (!answer) return isVerifiedPrimary(account, person, world) ? STATUS.ACCOUNT_ACTIVE : null;
  setPrimaryCheck(account, answer === STATUS.ACCOUNT_ACTIVE ? 'verified' : 'failed', person, world);
  return answer;
}

export function isConfirmed(account: Account, person: Person, world: World): boolean {
  const requests = checksOf(person, world).get(keyOf(account)) ?? 0;
  return requests >= QUESTIONS_BEFORE_ANSWER && !(endOf(account) in ANSWERS);
}
