import type { BankDetailsRectifyMode } from '@/names/schemaEnums';
import { type Context, type Domain, signedIn } from '../domain';
import {
  type BankAccount,
  type BankCheck,
  bankAccount,
  bankAccountsOf,
  isKnownIfsc,
  nextAccountId,
  primaryAccount,
} from '../person/bankAccounts';
import { bankAnswer, dropPenny, isConfirmed } from '../person/pennyDrop';
import { perPerson } from '../world';

const MOST_ACCOUNTS = 5;
const DONE = { success: true, message: null };
const refused = (message: string) => ({ success: false, message });

type Given = Partial<Pick<BankAccount, 'accountNo' | 'ifscCode' | 'branchName' | 'cityOfBank' | 'nameOfBank' | 'bank'>>;
type WithBank = { bankDetails?: Given | null };

interface Correction {
  mode?: BankDetailsRectifyMode | null;
  bankValidationProof?: unknown;
  accountNumber?: string | null;
  ifscCode?: string | null;
  bankName?: string | null;
  branchName?: string | null;
  cityOfBank?: string | null;
}

/** Corrections that the operations team has yet to approve. */
const requestedOf = perPerson(() => ({ correction: null as Correction | null }));

const shown = (account: BankAccount) => ({ ...account, verified: account.check === 'verified' });

function accountsOf(context: Context): BankAccount[] {
  return bankAccountsOf(signedIn(context), context.world);
}

function find(accounts: BankAccount[], given: Given | null | undefined): BankAccount | undefined {
  return accounts.find(({ accountNo, ifscCode }) => accountNo === given?.accountNo && ifscCode === given?.ifscCode);
}

function correct(account: BankAccount, change: Correction, check: BankCheck): void {
  Object.assign(
    account,
    bankAccount({
      id: account.id,
      accountType: account.accountType,
      primary: account.primary,
      accountNo: change.accountNumber || account.accountNo,
      ifscCode: change.ifscCode || account.ifscCode,
      nameOfBank: change.bankName || undefined,
      branchName: change.branchName || account.branchName,
      cityOfBank: change.cityOfBank || account.cityOfBank,
      check,
    }),
  );
}

/** What speaks against a correction, with the field that it is about. */
function objection(change: Correction, account: BankAccount | undefined) {
  if (!account) return { ...refused('There is no bank account to correct.'), field: null };
  if (change.ifscCode && !isKnownIfsc(change.ifscCode)) {
    return { ...refused('No bank has this IFSC code.'), field: 'ifscCode' };
  }
  return null;
}

export const domain: Domain = {
  name: 'banks',
  resolvers: {
    Query: {
      getAllBankAccounts: (_: unknown, _args: unknown, { person, world }) =>
        person && bankAccountsOf(person, world).map(shown),
      getAllBankAccountsForUser: (_: unknown, _args: unknown, { person, world }) =>
        person && { banks: bankAccountsOf(person, world).map(shown) },
      primaryBankAccountOfUserForPayment(_: unknown, _args: unknown, { person, world }) {
        const account = person && primaryAccount(person, world);
        return account ? shown(account) : null;
      },
      checkPennyDropStatus(_: unknown, _args: unknown, { person, world }) {
        const account = person && primaryAccount(person, world);
        return { bankAccountStatus: account ? bankAnswer(account, person, world) : null };
      },
      checkPennyDropStatusV2: (_: unknown, account: { accountNo: string; ifscCode: string }, context) => ({
        bankAccountStatus: bankAnswer(account, signedIn(context), context.world),
      }),
    },
    Mutation: {
      initiatePennyDrop(_: unknown, _args: unknown, context) {
        const person = signedIn(context);
        const account = primaryAccount(person, context.world);
        if (!account) return refused('Add a bank account first.');
        dropPenny(account, person, context.world);
        return DONE;
      },
      initiatePennyDropV2(_: unknown, { bankDetails }: WithBank, context) {
        const { accountNo, ifscCode } = bankDetails ?? {};
        if (!accountNo || !ifscCode || !isKnownIfsc(ifscCode)) return refused('No bank has this IFSC code.');
        dropPenny({ accountNo, ifscCode }, signedIn(context), context.world);
        return DONE;
      },
      addBank(_: unknown, { bankDetails }: WithBank, context) {
        const accounts = accountsOf(context);
        const { accountNo, ifscCode, ...rest } = bankDetails ?? {};
        if (!accountNo || !ifscCode || !isKnownIfsc(ifscCode)) return refused('No bank has this IFSC code.');
        if (find(accounts, bankDetails)) return refused('This account is already yours.');
        if (accounts.length >= MOST_ACCOUNTS) return refused(`You can have up to ${MOST_ACCOUNTS} accounts.`);
        const person = signedIn(context);
        const check = isConfirmed({ accountNo, ifscCode }, person, context.world) ? 'verified' : 'notDone';
        const id = nextAccountId(person, accounts);
        accounts.push(bankAccount({ ...rest, id, accountNo, ifscCode, check, primary: accounts.length === 0 }));
        return DONE;
      },
      deleteBank(_: unknown, { bankDetails }: WithBank, context) {
        const accounts = accountsOf(context);
        const account = find(accounts, bankDetails);
        if (!account || account.primary) return refused('The primary account stays until another one takes its place.');
        accounts.splice(accounts.indexOf(account), 1);
        return DONE;
      },
      makePrimaryBank(_: unknown, { bankDetails }: WithBank, context) {
        const accounts = accountsOf(context);
        const chosen = find(accounts, bankDetails);
        if (chosen?.check !== 'verified') return refused('Only a verified account can be the primary one.');
        for (const account of accounts) account.primary = account === chosen;
        return DONE;
      },
      /** Corrected details count at once and are checked anew; a document goes to the operations team. */
      rectifyBankDetails(_: unknown, { newData }: { newData?: Correction | null }, context) {
        const change = newData ?? {};
        const account = primaryAccount(signedIn(context), context.world);
        const against = objection(change, account);
        if (against || !account) return against;
        if (change.mode === 'MANUAL') correct(account, change, 'notDone');
        else if (!change.bankValidationProof) return { ...refused('Add a document.'), field: 'bankValidationProof' };
        else account.check = 'underApproval';
        return { ...DONE, field: null };
      },
      placeBankDetailsRectificationRequest(_: unknown, { newData }: { newData?: Correction | null }, context) {
        const change = newData ?? {};
        const person = signedIn(context);
        const account = primaryAccount(person, context.world);
        const against = objection(change, account);
        if (against || !account) return against;
        if (!change.bankValidationProof) return { ...refused('Add a document.'), field: 'bankValidationProof' };
        requestedOf(person, context.world).correction = change;
        account.check = 'underApproval';
        return { ...DONE, field: null };
      },
    },
  },
  controls: {
    /** Puts the check of the primary account where a test wants it; "verified" is also the operations team's approval. */
    bankCheck(world, { person: key, check }) {
      const states: BankCheck[] = ['notDone', 'pending', 'failed', 'underApproval', 'verified'];
      const wanted = states.find((state) => state === check);
      if (!wanted) throw new Error(`"check" can't be "${check}". Known: ${states.join(', ')}.`);
      const person = world.person(String(key));
      const account = primaryAccount(person, world);
      if (!account) throw new Error(`${person.key} has no bank account.`);
      const requested = requestedOf(person, world);
      if (wanted === 'verified' && requested.correction) correct(account, requested.correction, wanted);
      requested.correction = null;
      account.check = wanted;
    },
  },
};
