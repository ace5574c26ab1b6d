import type { InFlightTasks } from '../inFlight/inFlight';
import type { KnownOutcome } from './outcome';

/** What the user has decided. */
interface Decision {
  /** What it is about: "sale", "bank account". All screens that decide the same thing use the same name. */
  name: string;
  /** Which one, if there are several: a folio, or some rows of a list. */
  subject?: string | string[];
  /** What is decided about it: a sum, "pause". Two presses with equal content ask for the same. */
  content?: unknown;
}

/** A request that carries out a decision, and must do so once. */
export interface OnceRequest<T> extends Decision {
  /** Gives nothing if the server refuses. */
  send: () => Promise<T | null | undefined>;
  /**
   * Asks the server, not the cache, for the result of this request. Gives nothing if there is none. Throws an
   * `AnsweredError` if the server can't tell, as when it leaves out the list (`queryUnfilled`). Without `findResult` the
   * outcome of a lost answer stays "unknown", and the next press sends again.
   */
  findResult?: () => Promise<T | null | undefined>;

  /**
   * Sending it twice has the same effect as sending it once, and the last decision holds. True for pausing a SIP, but not
   * for an order.
   */
  isIdempotent?: boolean;
  /**
   * A lost one is looked for only briefly, and another one may be sent at once: "refused" then means that it isn't there
   * yet. True for what commits the user to nothing, as an order that is still to be paid.
   */
  isNonBinding?: boolean;
  /**
   * It asks for a state, such as a paused SIP. If the server refuses because that is already so, the outcome is "done".
   */
  acceptsExisting?: boolean;

  /**
   * Writes the result into the cache by `writeAccepted`, since reading it again may fail. It is also called after the
   * user has left the screen.
   */
  updateCache?(answer: T): void;
  /** For lists that stay open: reads the list again. Until that has ended, the user would press on an outdated row. */
  refresh?: () => Promise<unknown>;
  /**
   * After the outcome "unknown": gets the outcome as soon as the server tells it, also after the user has left the screen.
   * If they press again before, that press gives it.
   */
  onKnown?(outcome: KnownOutcome<T>): void;

  /**
   * When the user decided, if they had to enter a code or wait for a check before the press. They did not know the
   * outcome of an earlier request that was done after that. By `performance.now()`, since the phone's clock may be set
   * back.
   */
  decidedAt?: number;
  /**
   * For an order that must not be placed twice, even if the phone ends the app before its outcome is known. Gives what is
   * stored until then. After a restart, `tellInterrupted` tells the user the outcome.
   */
  task?: () => Promise<Omit<InFlightTasks['order'], 'key'> | undefined>;
  /** Asks the server for the result of such an order. After a restart, a press for the same waits for it. */
  findTask?: (about: InFlightTasks['order']) => Promise<boolean>;
}

/** A request with the screen on which the user has pressed. A heart in a list has none. */
export interface Press<T> extends OnceRequest<T> {
  /** "checking": the server is asked for the outcome of this request, or of an earlier one. */
  onStage?: (stage: 'sending' | 'checking') => void;
  isFocused?: () => boolean;
}

/** Whether the user may decide otherwise before they know its outcome. */
export const isReplaceable = ({ isIdempotent, isNonBinding }: Press<object>) => isIdempotent || isNonBinding;

const subjectsOf = ({ subject = '' }: Decision): string[] => [subject].flat();
export const keyOf = (decision: Decision): string => `${decision.name} ${subjectsOf(decision).join()}`;
export const contentOf = ({ content }: Decision): string => JSON.stringify(content ?? '');

/** The decision as `lostWrites` needs it. */
export const valuesOf = (decision: Decision) => ({
  record: decision.name,
  values: Object.fromEntries(subjectsOf(decision).map((subject) => [subject, contentOf(decision)])),
});
