import { rupees } from '../../src/services/rupeeFormat';
import type { Journey } from '../journey';
import { type AnyFlow, flow, type Server } from './flow';
import type { User } from './user';

const BANKS = {
  'State Bank of India': ['778899001122', 'SBIN0000003'],
  'ICICI Bank': ['998877665544', 'ICIC0000002'],
} satisfies Record<string, [accountNo: string, ifscCode: string]>;
type Bank = keyof typeof BANKS;

const ACCOUNTS: [route: 'BANK_AND_MANDATE_DETAILS_ROUTE'] = ['BANK_AND_MANDATE_DETAILS_ROUTE'];
const MANDATES: [...typeof ACCOUNTS, params: object] = [...ACCOUNTS, { tabRedirect: 'mandate' }];

interface Listed {
  nameOfBank: string;
  accountNo: string;
  primary: boolean;
}

const accountsOf = async ({ ask }: Server): Promise<Listed[]> =>
  (await ask('{ getAllBankAccounts { nameOfBank accountNo primary } }')).getAllBankAccounts;

/** Adds another account for a person, which has passed its check. */
export async function addAccount(
  journey: Journey,
  person: string,
  nameOfBank: string,
  accountNo: string,
  ifscCode: string,
) {
  const number = `accountNo: "${accountNo}", ifscCode: "${ifscCode}"`;
  const account = `bankDetails: { ${number}, nameOfBank: "${nameOfBank}" }`;
  const check = `checkPennyDropStatusV2(${number}) { bankAccountStatus }`;
  const steps = [
    `mutation { initiatePennyDropV2(${account}) { success } }`,
    // The bank answers the second request.
    `{ first: ${check} second: ${check} }`,
    `mutation { addBank(${account}) { success } }`,
  ];
  for (const query of steps) await journey.sandbox.ask('graphql', { person, query });
}

/** Adds an account at each of the two banks, besides the primary one. */
export async function furtherAccounts(journey: Journey) {
  for (const [nameOfBank, [accountNo, ifscCode]] of Object.entries(BANKS)) {
    await addAccount(journey, 'meera', nameOfBank, accountNo, ifscCode);
  }
  return journey.arrange('meera', {});
}

async function typesAccount(user: User, bank: Bank) {
  const [accountNo, ifscCode] = BANKS[bank];
  await user.type('Bank account number', accountNo);
  await user.type('Confirm account number', accountNo);
  await user.type('IFSC Code', ifscCode);
}

interface Mandate {
  bank: string;
  limit: number;
}

const debits = ({ bank, limit }: Mandate) => `${bank} may be debited ₹ ${limit}`;

async function mandatesOf({ ask }: Server) {
  const { mandates } = await ask('{ mandates { APPROVED { bankName mandateAmount mandateCancellation { status } } } }');
  return mandates.APPROVED as { bankName: string; mandateAmount: number; mandateCancellation: object | null }[];
}

const tight = (limit: number) => rupees(limit, { tight: true });

export const bank: AnyFlow[] = [
  flow<Bank>({
    name: 'bank account added',
    alone: 'the other flows use its accounts',
    person: 'meera',
    things: () => ['State Bank of India', 'ICICI Bank'],
    async prepare(user, name) {
      await user.open('BANK_DETAILS_ROUTE', { addBankType: 'secondary' });
      await typesAccount(user, name);
    },
    press: 'Done',
    sends: ['initiatePennyDropV2', 'addBank'],
    serverState: async (server) => (await accountsOf(server)).map(({ accountNo }) => `account ${accountNo}`),
    effect: (name) => `account ${BANKS[name][0]}`,
    done: (name) => new RegExp(`bank account is added|^X+${BANKS[name][0]?.slice(-3)}$`),
    listed: { at: ACCOUNTS, done: (name) => name },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the form gives way to the check of the account',
      'dead: back': 'going back ends the check, and shows the form again',
      'dead: unsent': 'going back ends the check, and shows the form again',
    },
  }),
  flow<Bank>({
    name: 'bank account made primary',
    person: 'meera',
    has: furtherAccounts,
    things: () => ['State Bank of India', 'ICICI Bank'],
    async prepare(user, name) {
      await user.open(...ACCOUNTS);
      await user.press(`Menu of ${name}`);
      await user.press('Make Primary');
      await user.sees('Are you sure you want to change your primary bank account?');
    },
    press: 'Make Primary',
    sends: ['makePrimaryBank'],
    serverState: async (server) =>
      (await accountsOf(server)).flatMap(({ nameOfBank, primary }) => (primary ? `${nameOfBank} is primary` : [])),
    effect: (name) => `${name} is primary`,
    done: 'Primary bank account modified',
    listed: { at: ACCOUNTS, done: (name) => new RegExp(`^${name}Primary$`) },
    never: {
      'held: cancel': 'the question closes with its answer',
      'held: change': 'nothing is typed',
      'held: other': 'there is one primary account, and the later one takes its place',
    },
  }),
  flow<Bank>({
    name: 'bank account removed',
    person: 'meera',
    has: furtherAccounts,
    things: () => ['State Bank of India', 'ICICI Bank'],
    async prepare(user, name) {
      await user.open(...ACCOUNTS);
      await user.press(`Menu of ${name}`);
      await user.press('Delete');
    },
    press: 'Yes',
    sends: ['deleteBank'],
    async serverState(server) {
      const left = (await accountsOf(server)).map(({ nameOfBank }) => nameOfBank);
      return Object.keys(BANKS).flatMap((name) => (left.includes(name) ? [] : `removed ${name}`));
    },
    effect: (name) => `removed ${name}`,
    done: 'Bank account deleted',
    offers: (name) => name,
    listed: { at: ACCOUNTS, undone: (name) => name },
    never: {
      'held: cancel': 'the question closes with its answer',
      'held: change': 'nothing is typed',
    },
  }),
  flow<Bank>({
    name: 'bank account corrected with papers',
    alone: 'no money moves until the account is checked',
    person: 'kabir',
    things: () => ['State Bank of India', 'ICICI Bank'],
    async prepare(user, name) {
      await user.open('BANK_DETAILS_RECTIFICATION_ROUTE', { flowType: 'manual', origin: 'profile' });
      await typesAccount(user, name);
      await user.press('Submit');
      await user.press('Upload bank statement or cancelled check');
      await user.pickFile('Choose PDF...', 'cheque.pdf', Buffer.from('%PDF-1.4 a cancelled cheque'));
      await user.sees('cheque.pdf');
    },
    press: 'Upload',
    sends: ['placeBankDetailsRectificationRequest'],
    // Sending the same number twice counts as one correction.
    serverState: async ({ bankCorrections }) =>
      [...new Set(await bankCorrections())].map((number) => `to become ${number}`),
    effect: (name) => `to become ${BANKS[name][0]}`,
    done: /^Thank you for sharing the documents|^Your bank details have arrived/,
    listed: { at: ACCOUNTS },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the wait covers the page',
    },
  }),
  flow<Mandate>({
    name: 'mandate set up',
    person: 'kabir',
    has: { afresh: true, bank: 'verified', mandate: 0, sips: [{ fund: 648, amount: 2000 }] },
    things: () => [
      { bank: 'HDFC Bank', limit: 15_000 },
      { bank: 'State Bank of India', limit: 25_000 },
    ],
    async prepare(user, { bank: name, limit }) {
      await user.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
      await user.press(new RegExp(`^${name}`));
      await user.type('Auto-pay amount', String(limit));
    },
    async press(user) {
      await user.payWhenAsked();
      await user.press('Confirm');
    },
    sends: ['createMandateV2', 'processMandate'],
    serverState: async (server) =>
      (await mandatesOf(server)).map(({ bankName, mandateAmount }) => debits({ bank: bankName, limit: mandateAmount })),
    effect: debits,
    done: ({ bank: name, limit }) =>
      new RegExp(`You have setup a mandate of ${tight(limit)} for your ${name}|mandate of ${tight(limit)} .*is set up`),
    change: (user) => user.type('Auto-pay amount', '40000'),
    listed: { at: MANDATES, done: ({ limit }) => tight(limit) },
    never: { 'held: cancel': 'only the back button leaves the wait' },
  }),
  flow<Mandate>({
    name: 'mandate ended',
    person: 'kabir',
    async has(journey) {
      // On a phone without a lock, the support team would have to handle the request.
      await journey.sandbox.ask('device', { appLock: { secure: true, unlocks: true } });
      return journey.arrange('kabir', { afresh: true, mandate: [15_000, 25_000] });
    },
    things: () => [
      { bank: 'HDFC Bank', limit: 15_000 },
      { bank: 'State Bank of India', limit: 25_000 },
    ],
    async prepare(user, { bank: name }) {
      await user.open(...MANDATES);
      await user.press(`Menu of the mandate for ${name}`);
      await user.press('Cancel mandate');
      await user.sees('Cancel bank mandate?');
    },
    press: 'Cancel mandate',
    sends: ['cancelMandate'],
    serverState: async (server) =>
      (await mandatesOf(server)).flatMap(({ bankName, mandateCancellation }) =>
        mandateCancellation ? `${bankName} ends` : [],
      ),
    effect: ({ bank: name }) => `${name} ends`,
    done: 'Mandate will be cancelled in 48-72 hours',
    listed: { at: MANDATES, done: ({ limit }) => new RegExp(`${tight(limit)}[^₹]*You requested to cancel`) },
    never: {
      'held: cancel': 'the question closes with its answer',
      'held: change': 'nothing is typed',
    },
  }),
];
