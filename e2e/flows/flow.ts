import type { Arranged, Arrangement } from '../../sandbox/domains/arranging';
import type { TaxReturn } from '../../sandbox/filing/records';
import type { Order, Sip } from '../../sandbox/investing/book';
import type { SentMessage } from '../../sandbox/world';
import type { RouteName } from '../../src/names/routes';
import { rupees } from '../../src/services/rupeeFormat';
import type { Journey } from '../journey';
import type { PersonKey, User } from './user';

/** The columns of the table. `disturbances.ts` plays them. */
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
  'dead: stay',
  'dead: back',
  'dead: unsent',
  'dead: again',
  'dead: later',
  'twice',
] as const;
export type DisturbanceName = (typeof DISTURBANCE_NAMES)[number];

/** What the server knows about the flow's person. */
export interface Server {
  /** Orders and SIPs. */
  book(): Promise<{ orders: Order[]; sips: Sip[] }>;
  taxReturn(): Promise<TaxReturn>;
  /** How often the tax return was filed. */
  submissions(): Promise<number>;
  /** Sends a query to the backend: `ask('{ getAllBankAccounts { nameOfBank } }')`. */
  // biome-ignore lint/suspicious/noExplicitAny: the shape follows from the query, which only its caller knows.
  ask(query: string): Promise<any>;
  /** Every message that was sent, to any user. */
  sent(): Promise<SentMessage[]>;
  /** The contacts of users who asked an expert to call. */
  leads(): Promise<{ emailId: string; phoneNo: string }[]>;
  /** The account numbers that the operations team was asked to change to. */
  bankCorrections(): Promise<string[]>;
}

type Text<Thing> = string | RegExp | ((thing: Thing) => string | RegExp);

/** Texts of a screen when the thing is done, and when it is not. */
// biome-ignore lint/suspicious/noExplicitAny: only the row knows what it is about.
export interface Shown<Thing = any> {
  done?: Text<Thing>;
  undone?: Text<Thing>;
}

/**
 * One way to change something at the server. `Thing` is what the user decides about, such as a holding with an amount.
 */
export interface Flow<Thing> {
  name: string;
  person: PersonKey;
  /** The data of the person, or a function where `arrange` is not enough. */
  has?: Arrangement | ((journey: Journey) => Promise<Arranged>);
  /** The app is opened by a visitor. `person` is only used to ask the server. */
  isVisitor?: boolean;
  /** The thing that the flow is about, and another one of its kind. */
  things: (arranged: Arranged) => [Thing, Thing?];
  /** Opens the screens and fills in everything, up to the last press. */
  prepare: (user: User, thing: Thing) => Promise<void>;
  /** The last press: the name of a button, or a function for anything else. */
  press: string | ((user: User, thing: Thing) => Promise<void>);
  /** The operations or paths of its requests, in order. The last one makes the change. */
  sends: [string, ...string[]];
  /** The state of the server in short lines, and the line that this thing adds to it. */
  serverState: (server: Server) => Promise<string[]>;
  effect: (thing: Thing) => string;
  /** What the user reads once it is done. */
  done: Text<Thing>;
  /**
   * A user who has left the screen need not be told, because the list shows it, as with forms that save by themselves.
   */
  isSilent?: boolean;
  /** How often the user may have to press again after reading that it failed. One, unless the row says more. */
  retries?: number;
  /**
   * Why the server can't be asked for the outcome. If the answer is lost, the user is told that the outcome is unknown.
   */
  cannotAsk?: string;
  /** Closes or cancels the question while the first request is pending. */
  cancel?: (user: User) => Promise<void>;
  /** Changes the input while the request is pending. */
  change?: (user: User) => Promise<void>;
  /**
   * The first thing after that change, if it counts without another press, as in a form that is saved when the user
   * leaves it.
   */
  changed?: Thing;
  /** Where the result is listed. */
  listed: { at: [route: RouteName, params?: object] } & Shown<Thing>;
  /** What the screen offers until it is done, and not afterwards. */
  offers?: Text<Thing>;
  /** Why this flow is not played at the same time as another one. */
  alone?: string;
  /** Flows with the same word change the same data, and are not played at the same time. */
  shares?: string;
  /** Disturbances that can't occur here, each with its reason. */
  never?: Partial<Record<DisturbanceName, string>>;
}

// biome-ignore lint/suspicious/noExplicitAny: each flow has things of its own type, which are only passed on.
export type AnyFlow = Flow<any>;

/** Infers the type of the things. */
export const flow = <Thing>(row: Flow<Thing>): AnyFlow => row;

/**
 * Finds a card in a list by its amount and the words after it, such as "₹ 5,000 … Next Due", whatever the other cards
 * say.
 */
export const cardOf = (sum: number, words: string) => new RegExp(`${rupees(sum).replace(/\s/g, '\\s')}[^₹]*${words}`);

export const textOf = <Thing>(text: Text<Thing>, thing: Thing) => (typeof text === 'function' ? text(thing) : text);
