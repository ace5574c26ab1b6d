import type { Arrangement } from '../../sandbox/domains/arranging';
import { statement } from '../uploads';
import { type AnyFlow, flow, type Server } from './flow';

const OWN = 'asha@example.in';
const OTHER = 'asha.menon@gmail.com';
const PAN = 'AJRPM8175L';

interface Listed {
  email: string;
  source: string;
  autoTrackingEnabled: boolean;
}

const importsOf = async ({ ask }: Server): Promise<Listed[]> =>
  (await ask('{ externalFundsHistory { email source autoTrackingEnabled } }')).externalFundsHistory;

const forwarded = (email: string) => `statement to be forwarded from ${email}`;
const uploaded = (email: string) => `statement of ${email} uploaded`;
const read = (email: string) => `mailbox ${email} read`;
const turnedOff = (email: string) => `auto-update off for ${email}`;

const readAgain = (email: string) => `mailbox ${email} read again`;

const twoMailboxes: Arrangement = {
  afresh: true,
  imports: [OTHER, OWN].map((email) => ({ status: 'IMPORTED', source: 'GMAIL', email, tracked: true })),
};

const begunBy = (source: string, effect: (email: string) => string) => async (server: Server) =>
  (await importsOf(server)).filter((one) => one.source === source).map(({ email }) => effect(email));

const BEGUN = /Your import has begun|We are (processing your request|generating CAS)/;

/** Picking the same file again sends the same bytes. */
let paper: Promise<Buffer> | undefined;
function thePaper() {
  paper ??= statement(PAN);
  return paper;
}

export const imports: AnyFlow[] = [
  flow<string>({
    name: 'statement forwarded',
    shares: 'mailboxes',
    person: 'asha',
    things: () => [OWN],
    async prepare(user) {
      await user.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
      await user.sees('PAN Number');
    },
    press: 'Submit',
    sends: ['forwardCas'],
    serverState: begunBy('FORWARD_EMAIL', forwarded),
    effect: forwarded,
    done: BEGUN,
    listed: { at: ['IMPORT_FUNDS_TRACKER'], done: 'Request received', undone: 'No imports yet' },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the page is held still meanwhile',
      'held: other': 'the server takes one at a time',
    },
  }),
  flow<string>({
    name: 'statement uploaded',
    alone: 'in the list it looks like a mailbox',
    person: 'asha',
    things: () => [OWN, OTHER],
    async prepare(user, email) {
      await user.open('IMPORT_FUNDS_ADD_FILE_SCREEN', { email, pan: PAN });
      await user.pickFile('Add File', 'cas.pdf', await thePaper());
      await user.type('File Password', PAN);
    },
    press: 'Upload',
    sends: ['uploadCasDocs'],
    serverState: begunBy('UPLOAD', uploaded),
    effect: uploaded,
    done: BEGUN,
    listed: { at: ['IMPORT_FUNDS_TRACKER'], done: (email) => email },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the page is held still meanwhile',
    },
  }),
  flow<string>({
    name: 'mailbox read',
    shares: 'mailboxes',
    person: 'asha',
    things: () => [OTHER, 'asha.work@gmail.com'],
    async prepare(user, email) {
      await user.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'AUTO' });
      await user.press('Connect with Google');
      await user.page.getByPlaceholder('Another address').fill(email);
    },
    press: 'Use this address',
    sends: ['SaveUserEmailAuthDetails'],
    serverState: begunBy('GMAIL', read),
    effect: read,
    done: BEGUN,
    listed: { at: ['IMPORT_FUNDS_TRACKER'], done: (email) => email },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the page is held still meanwhile',
    },
  }),
  flow<string>({
    name: 'mailbox read again',
    shares: 'mailboxes',
    person: 'asha',
    has: twoMailboxes,
    things: () => [OTHER, OWN],
    async prepare(user, email) {
      await user.open('IMPORT_FUNDS_TRACKER');
      await user.sees(email);
    },
    press: (user, email) => user.pressBeside(email, 'Refresh'),
    sends: ['GenerateCasStatementAsync'],
    serverState: begunBy('GMAIL_REFRESH', readAgain),
    effect: readAgain,
    done: /Refresh is in progress|Your import has begun/,
    listed: { at: ['IMPORT_FUNDS_TRACKER'], done: /^Refresh is in progress/ },
    never: { 'held: cancel': 'there is no question', 'held: change': 'nothing is typed' },
  }),
  flow<string>({
    name: 'auto-update turned off',
    shares: 'mailboxes',
    person: 'asha',
    has: twoMailboxes,
    things: () => [OTHER, OWN],
    async prepare(user, email) {
      await user.open('IMPORT_FUNDS_TRACKER');
      await user.press(`Menu of ${email}`);
      await user.press('Disable auto-update');
    },
    press: 'Disable anyway',
    sends: ['SaveUserEmailAuthDetails'],
    serverState: async (server) =>
      (await importsOf(server)).flatMap((one) => (one.autoTrackingEnabled ? [] : turnedOff(one.email))),
    effect: turnedOff,
    done: 'Successfully disabled auto-update',
    // Only Gmail mailboxes offer this.
    listed: {
      at: ['IMPORT_FUNDS_TRACKER'],
      done: (email) => (email.endsWith('@gmail.com') ? 'Enable auto-update' : email),
    },
    never: {
      'held: cancel': 'the question closes with its answer',
      'held: change': 'nothing is typed',
    },
  }),
];
