import type { Arranged, Arrangement } from '../../sandbox/domains/arranging';
import type { TaxReturn } from '../../sandbox/filing/records';
import type { Order, Sip } from '../../sandbox/investing/book';
import type { SentMessage } from '../../sandbox/world';
import type { RouteName } from '../../src/names/routes';
import { rupees } from '../../src/services/rupeeFormat';
import type { Journey } from '../journey';
import type { PersonKey, User } from './user';

/** The columns of the table, as `disturbances.ts` plays them. */
export const DISTURBANCE_NAMES = [
  'held: wait',
  'held: back',
  'held: cancel',
  'held: change',
  'held: away',
  'held: other',
  'held: reopen',
  'held: user',
  'held: again',
  'lost: request',
  'lost: answer',
  'late',
  'refused',
  'unread: once',
  'unread: ever',
  'offline: start',
  'offline: press',
  'twice',
] as const;
export type DisturbanceName = (typeof DISTURBANCE_NAMES)[number];

/** What the server holds of the flow's person. */
export interface Server {
  /** Orders and SIPs. */
  book(): Promise<{ orders: Order[]; sips: Sip[] }>;
  taxReturn(): Promise<TaxReturn>;
  /** How often the return was handed in. */
  submissions(): Promise<number>;
  /** Asks the backend itself: `ask('{ getAllBankAccounts { nameOfBank } }')`. */
  // biome-ignore lint/suspicious/noExplicitAny: the shape follows from the query, which only its caller knows.
  ask(query: string): Promise<any>;
  /** Every message that went out, to whomever. */
  sent(): Promise<SentMessage[]>;
  /** Who asked an expert to call. */
  leads(): Promise<{ emailId: string; phoneNo: string }[]>;
  /** The account numbers that the operations team was asked to take over. */
  bankCorrections(): Promise<string[]>;
}

type Text<Thing> = string | RegExp | ((thing: Thing) => string | RegExp);

/** What stands somewhere when the thing is done, and what when it is not. */
// biome-ignore lint/suspicious/noExplicitAny: only the row knows what it is about.
export interface Shown<Thing = any> {
  done?: Text<Thing>;
  undone?: Text<Thing>;
}

/** One way to change something at the server. `Thing` is what is decided: this holding, with this sum. */
export interface Flow<Thing> {
  name: string;
  person: PersonKey;
  /** What the person has; a function where it takes more than that. */
  has?: Arrangement | ((journey: Journey) => Promise<Arranged>);
  /** The app is opened by somebody who has not signed in; `person` only asks the server. */
  isVisitor?: boolean;
  /** The thing that the flow is about, and another one of its kind. */
  things: (arranged: Arranged) => [Thing, Thing?];
  /** From anywhere to the last press, as a link or a user gets there. */
  prepare: (user: User, thing: Thing) => Promise<void>;
  /** What decides: the name of a button, or more than a press. */
  press: string | ((user: User, thing: Thing) => Promise<void>);
  /** The operations, or paths, by which it goes out, in order; the last one does it. */
  sends: [string, ...string[]];
  /** What the server then holds, in short plain words, and how this thing is called there. */
  serverState: (server: Server) => Promise<string[]>;
  effect: (thing: Thing) => string;
  /** What the user reads once it is done. */
  done: Text<Thing>;
  /** Whoever has moved on need not be told, as with a form whose answers are kept: the list says it. */
  isSilent?: boolean;
  /** Why the server can't be asked what came of it: whoever loses the answer reads that nobody knows. */
  cannotAsk?: string;
  /** Closes or cancels the question while the first request is on its way. */
  cancel?: (user: User) => Promise<void>;
  /** Gives other figures, while it is on its way. */
  change?: (user: User) => Promise<void>;
  /** What that makes of the first thing, where it counts without another press: a form that is left is saved as it is. */
  changed?: Thing;
  /** Where the result is listed. */
  listed: { at: [route: RouteName, params?: object] } & Shown<Thing>;
  /** What the screen of the decision offers until it is done, and then no more. */
  offers?: Text<Thing>;
  /** Why nobody is on another task beside it. */
  alone?: string;
  /** What others with the same word change, too: nobody is on two of them at once. */
  shares?: string;
  /** Disturbances that can't occur here, each with its reason. */
  never?: Partial<Record<DisturbanceName, string>>;
}

// biome-ignore lint/suspicious/noExplicitAny: each row knows its own things, and the driver only hands them on.
export type AnyFlow = Flow<any>;

/** Infers what the flow is about from its `things`. */
export const flow = <Thing>(row: Flow<Thing>): AnyFlow => row;

/** What a card says after its sum: finds "₹ 5,000 … Next Due" in a list, whatever stands on the cards beside it. */
export const cardOf = (sum: number, words: string) => new RegExp(`${rupees(sum).replace(/\s/g, '\\s')}[^₹]*${words}`);

export const textOf = <Thing>(text: Text<Thing>, thing: Thing) => (typeof text === 'function' ? text(thing) : text);
