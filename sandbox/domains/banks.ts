/*
 * Answers the questions and changes that concern a person's bank accounts. The accounts are kept
 * in a list per person that is shared with other domains and changed in place. A penny drop is
 * started first and asked for later, and `addBank` uses its result to decide whether a new account
 * is verified. A correction of the primary account takes another path: `request` stores it for
 * review, and `correct` applies it once `clockMoved` finds that the time is over, or at once
 * through the `bankCheck` control. Refusals are mostly returned as data with `success: false`,
 * while `deleteBank` throws them.
 */
import type { BankDetailsRectifyMode } from '@/names/schemaEnums';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { midnight } from '../days';
import { type Context, type Domain, refusal, signedIn } from '../domain';
import { marketOf } from '../funds/market';
import { bookOf } from '../investing/books';
import type { Person } from '../people';
import {
  type BankAccount,
  type BankCheck,
  bankAccount,
  bankAccountsOf,
  formerDetailsOf,
  isKnownIfsc,
  isSameAccount,
  nextAccountId,
  primaryAccount,
  removeDuplicate,
} from '../person/bankAccounts';
import { debits, mandatesOf } from '../person/mandates';
import { hasInvested } from '../person/pendingActions';
import { bankAnswer, isConfirmed, startPennyDrop } from '../person/pennyDrop';
import { perPerson, type World } from '../world';

/**
 * The primary account counts too: with four accounts a fifth is accepted, with five a further one
 * is refused.
 */
const MOST_ACCOUNTS = 5;
const INVESTED = 'Your investments are linked to your accounts: changing them needs papers.';
const NOT_FOUND = 'This account is no longer among yours.';
const DONE = { success: true, message: null };
const refused = (message: string) => ({ success: false, message });

type BankInput = Partial<
  Pick<BankAccount, 'accountNo' | 'ifscCode' | 'branchName' | 'cityOfBank' | 'nameOfBank' | 'bank'>
>;
type WithBank = { bankDetails?: BankInput | null };

/**
 * What a person sends to correct an account. Empty fields leave the present details as they are,
 * and some names differ from those of `BankAccount`, so `correct` translates them.
 */
interface Correction {
  mode?: BankDetailsRectifyMode | null;
  bankValidationProof?: File | null;
  accountNumber?: string | null;
  ifscCode?: string | null;
  bankName?: string | null;
  branchName?: string | null;
  cityOfBank?: string | null;
}

/** A correction that waits for the operations team. */
const reviewOf = perPerson(() => ({
  correction: null as Correction | null,
  /** The account that is corrected, even if another one becomes the primary account. */
  accountId: 0,
  proof: null as Proof | null,
  /** The account numbers of all corrections so far. */
  numbers: [] as string[],
  /** When the correction arrived. */
  since: 0,
}));

/** Milliseconds until the operations team has reviewed a correction. */
const REVIEW = 24 * 3_600_000;

/** An uploaded document. */
interface Proof {
  name: string;
  type: string;
  /** Encoded in base 64. */
  content: string;
}

/**
 * Adds the yes or no that clients read. "pending" and "underApproval" count as not verified, just
 * like "failed".
 */
const shown = (account: BankAccount) => ({ ...account, verified: account.check === 'verified' });

/**
 * Returns the person's own list and not a copy, which `addBank` and `deleteBank` rely on when they
 * change it.
 */
function accountsOf(context: Context): BankAccount[] {
  return bankAccountsOf(signedIn(context), context.world);
}

/**
 * Both number and code must be equal here, unlike the comparison by `isSameAccount` in `addBank`.
 * Without input nothing is found.
 */
function find(accounts: BankAccount[], given: BankInput | null | undefined): BankAccount | undefined {
  return accounts.find(({ accountNo, ifscCode }) => accountNo === given?.accountNo && ifscCode === given?.ifscCode);
}

/** Mandates and orders that would still be debited from an account after its owner has removed it. */
function futureDebits(account: BankAccount, person: Person, world: World): string[] {
  // Mandates that are being cancelled are included, since they are still "APPROVED" and can pay
  // until they end.
  const mandates = mandatesOf(person, world).filter((one) => one.status === 'APPROVED' && debits(account)(one));
  // An order counts as long as it is neither paid nor refused and one of these mandates is to pay
  // it.
  const orders = bookOf(person, world).orders.filter(
    ({ mandateId, paidAt, refused }) =>
      !paidAt && !refused && mandates.some(({ externalId }) => externalId === mandateId),
  );
  // The texts complete the sentence "It is still needed for ...". A mandate that is already being
  // cancelled isn't named, as the person can't do more about it, but its waiting orders are.
  return [
    ...mandates.filter(({ cancelledAt }) => !cancelledAt).map(({ amount }) => `a mandate of up to ${rupees(amount)}`),
    ...orders.map(({ items, debitOn }) => {
      const funds = items.map(({ fundId }) => marketOf(world).fund(fundId)?.name).join(', ');
      return `your order for ${funds} on ${getFormattedDate(midnight(debitOn ?? 0))}`;
    }),
  ];
}

function correct(account: BankAccount, change: Correction, check: BankCheck, person: Person, world: World): void {
  // The copy must be taken before the account changes below. Without it, earlier orders would show
  // the new bank as the one that paid or received their money.
  formerDetailsOf(person, world).push({ until: world.clock.now(), account: { ...account } });
  // The account object itself is changed, so that it keeps its place in the list, its id and its
  // primary flag. Missing fields fall back to the old values, except the name of the bank: the old
  // one could be wrong for a new IFSC code, so it is left to `bankAccount`.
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
  // Comes last, because only the new details can match another account in the list.
  removeDuplicate(account, person, world);
}

/** Account numbers with these endings are refused, the first with an error at its field and the second without. */
const INVALID_NUMBER = '0008';
const CLOSED_ACCOUNT = '0009';

/** The reason why a correction is refused, with the field that it concerns. */
function rejection(change: Correction, account: BankAccount | undefined) {
  // A missing account is reported first, as the other checks would be of no use without one.
  if (!account) return { ...refused('There is no bank account to correct.'), field: null };
  // A correction without a number passes this check and the next one, so a mere proof for the
  // present details isn't refused. For example, 1234560008 is refused here with its field, and
  // 1234560009 below without one.
  if (change.accountNumber?.endsWith(INVALID_NUMBER)) {
    return { ...refused('This account number is not valid for the bank.'), field: 'accountNumber' };
  }
  if (change.accountNumber?.endsWith(CLOSED_ACCOUNT)) {
    return { ...refused('This account was closed. Please give another one.'), field: null };
  }
  if (change.ifscCode && !isKnownIfsc(change.ifscCode)) {
    return { ...refused('No bank has this IFSC code.'), field: 'ifscCode' };
  }
  // Null means that nothing speaks against the correction.
  return null;
}

/** Sends a correction, or a proof for the existing details, to the operations team. */
async function request(change: Correction, needsProof: boolean, context: Context) {
  const person = signedIn(context);
  const account = primaryAccount(person, context.world);
  const problem = rejection(change, account);
  // `rejection` already covers a missing account; the second condition tells the compiler that
  // there is one from here on.
  if (problem || !account) return problem;
  const file = change.bankValidationProof;
  // Checked before anything is stored, so a refused request leaves an earlier correction as it
  // was.
  if (needsProof && !file) return { ...refused('Add a document.'), field: 'bankValidationProof' };
  const review = reviewOf(person, context.world);
  // A newer correction takes the place of a waiting one, and the time of its review starts again
  // below. Only the list of numbers keeps both.
  review.correction = change;
  // If only a document is sent, the present number is noted.
  review.numbers.push(change.accountNumber || account.accountNo);
  review.accountId = account.id;
  review.since = context.world.clock.now().getTime();
  // Without a file, the document of an earlier request is kept.
  if (file) {
    const content = Buffer.from(await file.arrayBuffer()).toString('base64');
    review.proof = { name: file.name, type: file.type, content };
  }
  // From now on the account counts as unverified, so `makePrimaryBank` wouldn't accept it either
  // until the review is over.
  account.check = 'underApproval';
  return { ...DONE, field: null };
}

export const domain: Domain = {
  name: 'banks',
  resolvers: {
    Query: {
      // Without a signed-in person this and the next two queries give an empty answer instead of
      // an error.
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
      // The account comes from the question and needn't be in the person's list, so a client can
      // check it before adding it.
      checkPennyDropStatusV2: (_: unknown, account: { accountNo: string; ifscCode: string }, context) => ({
        bankAccountStatus: bankAnswer(account, signedIn(context), context.world),
      }),
    },
    Mutation: {
      initiatePennyDrop(_: unknown, _args: unknown, context) {
        const person = signedIn(context);
        const account = primaryAccount(person, context.world);
        if (!account) return refused('Add a bank account first.');
        startPennyDrop(account, person, context.world);
        return DONE;
      },
      initiatePennyDropV2(_: unknown, { bankDetails }: WithBank, context) {
        const { accountNo, ifscCode } = bankDetails ?? {};
        if (!accountNo || !ifscCode || !isKnownIfsc(ifscCode)) return refused('No bank has this IFSC code.');
        // Nothing is added to the list here; `addBank` later looks up whether this drop has
        // confirmed the account.
        startPennyDrop({ accountNo, ifscCode }, signedIn(context), context.world);
        return DONE;
      },
      addBank(_: unknown, { bankDetails }: WithBank, context) {
        const accounts = accountsOf(context);
        const { accountNo, ifscCode, ...rest } = bankDetails ?? {};
        if (!accountNo || !ifscCode || !isKnownIfsc(ifscCode)) return refused('No bank has this IFSC code.');
        // Comes before the limit, so a person with five accounts who repeats one of them learns
        // the more precise reason.
        if (accounts.some((one) => isSameAccount(one, { accountNo, ifscCode }))) {
          return refused('This account is already yours.');
        }
        if (accounts.length >= MOST_ACCOUNTS) return refused(`You can have up to ${MOST_ACCOUNTS} accounts.`);
        const person = signedIn(context);
        // An account is verified at once if its penny drop has succeeded before. Otherwise it
        // starts as "notDone", even if a drop has failed.
        const check = isConfirmed({ accountNo, ifscCode }, person, context.world) ? 'verified' : 'notDone';
        const id = nextAccountId(person, accounts);
        // The client's fields come first, so that they can't override the id, the state or the
        // primary flag. The first account becomes the primary one, since nothing else would make
        // it so.
        accounts.push(bankAccount({ ...rest, id, accountNo, ifscCode, check, primary: accounts.length === 0 }));
        return DONE;
      },
      /** The reason for a refusal is sent as an error, since the response has no field for it. */
      deleteBank(_: unknown, { bankDetails }: WithBank, context) {
        const accounts = accountsOf(context);
        const person = signedIn(context);
        // Checked before the account is looked up, so people who have invested always get this
        // reason, whichever account they name.
        if (hasInvested(person, context.world)) throw refusal(INVESTED);
        const account = find(accounts, bankDetails);
        if (!account) throw refusal(NOT_FOUND);
        if (account.primary) throw refusal('The primary account stays until another one takes its place.');
        // An account that still has to pay for something can't go, or its mandate and orders would
        // be left without it.
        const debited = futureDebits(account, person, context.world);
        if (debited.length > 0)
          throw refusal(`It is still needed for ${debited.join(' and ')}. Please cancel this first.`);
        accounts.splice(accounts.indexOf(account), 1);
        return DONE;
      },
      makePrimaryBank(_: unknown, { bankDetails }: WithBank, context) {
        const accounts = accountsOf(context);
        if (hasInvested(signedIn(context), context.world)) return refused(INVESTED);
        const chosen = find(accounts, bankDetails);
        if (!chosen) return refused(NOT_FOUND);
        if (chosen.check !== 'verified') return refused('Only a verified account can be the primary one.');
        // Sets the flag on all accounts in one pass, which leaves exactly one primary account.
        for (const account of accounts) account.primary = account === chosen;
        return DONE;
      },
      // Only the mode "MANUAL" does without a document. If `newData` is missing, the mode isn't
      // "MANUAL" and a document is asked for.
      rectifyBankDetails: (_: unknown, { newData }: { newData?: Correction | null }, context) =>
        request(newData ?? {}, newData?.mode !== 'MANUAL', context),
      placeBankDetailsRectificationRequest: (_: unknown, { newData }: { newData?: Correction | null }, context) =>
        request(newData ?? {}, true, context),
    },
  },
  clockMoved(world) {
    for (const person of world.people) {
      const review = reviewOf(person, world);
      // Finds the account by the id noted with the correction, as the primary one may have changed
      // meanwhile.
      const account = bankAccountsOf(person, world).find(({ id }) => id === review.accountId);
      // A correction is due after exactly 24 hours or later, so one large jump of the clock
      // applies it just like several small ones.
      if (!account || !review.correction || world.clock.now().getTime() - review.since < REVIEW) continue;
      correct(account, review.correction, 'verified', person, world);
      // Without this, the next move of the clock would apply the same correction again and store
      // one more set of former details.
      review.correction = null;
    }
  },
  controls: {
    /** Sets the state of the primary account. "verified" also approves a correction. */
    bankCheck(world, { person: key, check }) {
      const states: BankCheck[] = ['notDone', 'pending', 'failed', 'underApproval', 'verified'];
      const wanted = states.find((state) => state === check);
      // An unknown state is an error that lists the known ones, so a misspelt one in a test is
      // noticed.
      if (!wanted) throw new Error(`"check" can't be "${check}". Known: ${states.join(', ')}.`);
      const person = world.person(String(key));
      const account = primaryAccount(person, world);
      if (!account) throw new Error(`${person.key} has no bank account.`);
      const review = reviewOf(person, world);
      if (wanted === 'verified' && review.correction) correct(account, review.correction, wanted, person, world);
      // Any state that is set by hand ends the review, also "failed". Otherwise `clockMoved` would
      // later apply the correction and overwrite that state.
      review.correction = null;
      account.check = wanted;
    },
    /** The newest document that the person has sent as a proof for an account. */
    bankProof: (world, { person }) => reviewOf(world.person(String(person)), world).proof,
    /** The account numbers of the person's corrections, in order. */
    bankCorrections: (world, { person }) => reviewOf(world.person(String(person)), world).numbers,
  },
};
