import { type Failure, readFailure } from '@/api/failure';
import { hasSleptSince } from '@/services/freshness';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { type InFlightTask, type InFlightTasks, inFlight } from '../inFlight/inFlight';
import { renewErrorToast } from '../messages/renewErrorToast';
import { checkUntilSettled, LOST_WRITE_MS } from './lostRequests';
import { noteLostWrite, restoreIfOverwritten, type Write } from './lostWrites';

/**
 * The outcome of a request. "done": the server has carried it out, as its answer or `findResult` says. "refused": it has
 * not, and the user may try again; `text` is the server's reason, if it gave one. "unknown": the server can't be asked, or
 * can't tell (`isAnswered`). Tell the user so, and never that it failed.
 */
export type Outcome<T> = KnownOutcome<T> | { is: 'unknown'; isAnswered?: boolean };

export type KnownOutcome<T> = { is: 'done'; answer: T } | Refusal;

export interface Refusal extends Partial<Omit<Extract<Failure, { kind: 'refused' }>, 'kind'>> {
  is: 'refused';
  /** Nothing was sent, and the user has already read that there is no connection. */
  isOffline?: boolean;
}

/** "dropped": another press gives the outcome: an earlier one on this screen, or a newer one for the same. */
export type PressOutcome<T> = Outcome<T> | { is: 'dropped' };

/** Whether the caller has nothing to tell: another press will, or the user has read that there is no connection. */
export const needsNoMessage = (
  outcome: PressOutcome<unknown>,
): outcome is { is: 'dropped' } | (Refusal & { isOffline: true }) =>
  outcome.is === 'dropped' || (outcome.is === 'refused' && outcome.isOffline === true);

/** The server's reason for a refusal, if it gave one. */
export const refusalText = (outcome: PressOutcome<unknown>): string | undefined =>
  outcome.is === 'refused' ? outcome.text : undefined;

/**
 * The types of the arguments can be written in any function that takes all of them. TypeScript uses the first one below
 * that has types, so `subject`, which often takes fewer, is the last one.
 */
export interface OnceRequests<T, Args extends unknown[]> {
  /** What is decided: "sale", "bank account". All screens that decide the same thing use the same name. */
  name: string;
  /** Gives nothing if the server refuses. */
  send: (...args: Args) => Promise<T | null | undefined>;
  /**
   * Asks the server, not the cache, for the result of the request with these arguments, whatever the screen shows by
   * then. Gives nothing if there is none. Throws an `AnsweredError` if the server can't tell, as when it leaves out the
   * list (`queryUnfilled`). Without `findResult` the outcome of a lost answer stays "unknown", and the next press sends
   * again.
   */
  findResult?: (...args: Args) => Promise<T | null | undefined>;
  /**
   * For an order that must not be placed twice, even if the phone ends the app before its outcome is known. Gives what is
   * stored until then. After a restart, `tellInterrupted` tells the user the outcome.
   */
  task?: (...args: Args) => Promise<Omit<InFlightTasks['order'], 'key'> | undefined>;
  /** Asks the server for the result of such an order. After a restart, a press for the same waits for it. */
  findTask?: (about: InFlightTasks['order']) => Promise<boolean>;
  /**
   * Writes the result into the cache by `writeAccepted`, since reading it again may fail. It is also called after the
   * user has left the screen.
   */
  updateCache?: (answer: T, ...args: Args) => void;
  /**
   * When the user decided, if they had to enter a code or wait for a check before the press. They did not know the
   * outcome of an earlier request that was done after that. By `performance.now()`, since the phone's clock may be set
   * back.
   */
  decidedAt?: (...args: Args) => number;
  /** What is decided about it: a sum, "pause". Two presses with equal content ask for the same. */
  content?: (...args: Args) => unknown;
  /** Which thing it is about, if there are several: a folio, or some rows of a list. */
  subject?: string | ((...args: Args) => string | string[]);
  /** Sending it twice has the same effect as sending it once. True for pausing a SIP, but not for an order. */
  isIdempotent?: boolean;
  /**
   * The request asks for a state, such as a paused SIP. If the server refuses because that is already so, the outcome
   * is "done".
   */
  acceptsExisting?: boolean;
  /**
   * The request commits the user to nothing, as an order that is still to be paid. They may send another one at once,
   * so a lost one is looked for only briefly: "refused" then means that it isn't there yet.
   */
  isNonBinding?: boolean;
  /**
   * For lists that stay open: reads the list again. Presses are dropped until that has ended, since the user would
   * press on a row that is out of date.
   */
  refresh?: () => Promise<unknown>;
  /** Refetches the screen's queries after a refusal, which may mean that they are out of date. */
  refetchScreen?: () => void;
  /**
   * After the outcome "unknown": gets the outcome as soon as the server tells it, also after the user has left the screen.
   * If they press again before, that press gives it.
   */
  onKnown?: (outcome: KnownOutcome<T>, ...args: Args) => void;
  /**
   * Whether the user has left the screen, which has promised to tell them the outcome. Then a press ends only once the
   * server has been asked, however long it can't be reached. `useSendOnce` finds it out, unless the caller has its own way
   * to tell them.
   */
  isLeft?: () => boolean;
  isOffline?: () => boolean;
}

const CHECK_EVERY_MS = 5000;

export type OnceStage = 'idle' | 'sending' | 'checking' | 'refreshing';

const refused = (text: string): Refusal => ({ is: 'refused', text });
// An order from an earlier run of the app is named, since the user may not remember it.
const earlierStands = (name?: string) =>
  `What you asked for before${name ? ` (${name})` : ''} has been done after all, so nothing was sent this time. Please look at it before you try again.`;
const earlierUnknown = (name: string) =>
  `We do not know yet whether what you asked for before (${name}) has been done, so nothing was sent this time. Please try again in a minute.`;

/** A request whose outcome isn't known yet. */
interface Pending {
  content: string;
  isNonBinding?: boolean;
  outcome: Promise<Outcome<object>>;
  /** After the outcome "unknown": asks the server again. */
  checkAgain: () => Promise<Outcome<object>>;
}

/** By `keyOf`. It is shared by all screens, so that none sends what another one is still sending. */
const pending = new Map<string, Pending>();
/** By `keyOf`, the last request that was done, and when by `performance.now()`. */
const lastDone = new Map<string, { content: string; isNonBinding?: boolean; answer: object; at: number }>();
/** By `keyOf`, the newest press on any screen. It speaks for a refused earlier one, but not for another order. */
const newest = new Map<string, { content: string }>();
whenSessionEnds(() => {
  pending.clear();
  lastDone.clear();
  newest.clear();
});

/**
 * `useSendOnce` without React. A press goes through `press`, which waits in `run` for an earlier request about the same
 * subject, and then sends its own by `begin`. If the answer gets lost, `send` asks the server for the result.
 */
export function onceSender<T extends object, Args extends unknown[]>(
  requests: OnceRequests<T, Args>,
  onStage: (stage: OnceStage, args?: Args) => void,
) {
  let isRunning = false;
  const subjectsOf = (args: Args): string[] => {
    const { subject = '' } = requests;
    return [typeof subject === 'string' ? subject : subject(...args)].flat();
  };
  const keyOf = (args: Args) => `${requests.name} ${subjectsOf(args).join()}`;
  const contentOf = (args: Args) => JSON.stringify(requests.content?.(...args) ?? '');

  const findResult = async (args: Args) => requests.findResult && whileSessionLasts(requests.findResult(...args));
  const findResultIfReachable = (args: Args) => findResult(args).catch(() => undefined);

  /** Asks the server for the result until it is there, or can't come any more. */
  async function check(args: Args, sentAt: number): Promise<Outcome<T>> {
    try {
      const answer = await checkUntilSettled(() => findResult(args), sentAt, requests.isNonBinding);
      return answer ? { is: 'done', answer } : { is: 'refused' };
    } catch (error) {
      return { is: 'unknown', isAnswered: readFailure(error).kind === 'refused' || undefined };
    }
  }

  /** The request as `restoreIfOverwritten` needs it. */
  function writeOf(args: Args): Write {
    const content = contentOf(args);
    return {
      record: requests.name,
      values: Object.fromEntries(subjectsOf(args).map((subject) => [subject, content])),
      findStored: async (subjects) => ((await findResultIfReachable(args)) ? subjects : []),
      async resend() {
        // For some requests, `findStored` can't tell the result of one from that of another.
        if (await findResultIfReachable(args)) return;
        // A newer press decides, also one that has come while the server was asked.
        if (pending.has(keyOf(args))) return;
        const answer = await whileSessionLasts(requests.send(...args));
        if (answer) requests.updateCache?.(answer, ...args);
      },
    };
  }

  async function send(args: Args, mayRepeat = requests.isIdempotent): Promise<Outcome<T>> {
    onStage('sending', args);
    const sentAt = Date.now();
    try {
      const answer = await whileSessionLasts(requests.send(...args));
      return answer ? { is: 'done', answer } : { is: 'refused' };
    } catch (error) {
      const failure = readFailure(error);
      if (failure.kind === 'offline') return { is: 'refused', isOffline: true };
      if (failure.kind === 'refused') {
        const { kind, ...reason } = failure;
        return { is: kind, ...reason };
      }
      if (!requests.findResult) return { is: 'unknown' };
      noteLostWrite(writeOf(args), sentAt);
      onStage('checking', args);
      // If the phone has slept meanwhile, another device may have decided otherwise. A second request would undo that.
      const isOutdated = requests.acceptsExisting && hasSleptSince(sentAt);
      return mayRepeat && !isOutdated ? repeat(args, sentAt) : check(args, sentAt);
    }
  }

  /** Sends an idempotent request a second time, which is faster than waiting for the result of the first one. */
  async function repeat(args: Args, sentAt: number): Promise<Outcome<T>> {
    const done = await findResultIfReachable(args);
    if (done) return { is: 'done', answer: done };
    const outcome = await send(args, false);
    // Only the second request was not sent. The first one may have arrived.
    if (outcome.is === 'refused' && outcome.isOffline) {
      onStage('checking', args);
      return check(args, sentAt);
    }
    return acceptExisting(outcome, args);
  }

  /** The server may refuse because it is already so, as after the first of two requests. */
  async function acceptExisting(outcome: Outcome<T>, args: Args): Promise<Outcome<T>> {
    if (outcome.is !== 'refused' || outcome.isOffline) return outcome;
    const answer = await findResultIfReachable(args);
    return answer ? { is: 'done', answer } : outcome;
  }

  async function store(args: Args) {
    const about = await requests.task?.(...args);
    return about && inFlight.begin('order', { ...about, key: keyOf(args) });
  }

  /** Sends the request, and keeps it in `pending` until its outcome is known. */
  function begin(args: Args): Promise<Outcome<T>> {
    const [key, content] = [keyOf(args), contentOf(args)];
    const { isNonBinding } = requests;
    const sentAt = Date.now();
    const task = store(args).catch(() => undefined);
    const settle = (outcome: Outcome<T>) => {
      const isSettled = outcome.is !== 'unknown' || !requests.findResult;
      if (isSettled && pending.get(key) === current) pending.delete(key);
      if (isSettled) void task.then((stored) => stored && inFlight.forget(stored));
      if (outcome.is === 'done') {
        lastDone.set(key, { content, isNonBinding, answer: outcome.answer, at: performance.now() });
        if (requests.isIdempotent) restoreIfOverwritten(writeOf(args)).catch(console.debug);
      }
      return outcome;
    };
    const sendAndSettle = async () => {
      const outcome = await send(args);
      return settle(requests.acceptsExisting ? await acceptExisting(outcome, args) : outcome);
    };
    const current: Pending = {
      content,
      isNonBinding,
      outcome: Promise.resolve().then(sendAndSettle),
      checkAgain: async () => settle(await check(args, sentAt)),
    };
    pending.set(key, current);
    return current.outcome as Promise<Outcome<T>>;
  }

  /** Why nothing is sent now, if an earlier run of the app has sent an order for the same, and the user may not know it. */
  async function findInterrupted(args: Args): Promise<string | undefined> {
    const { findTask } = requests;
    if (!findTask) return undefined;
    const tasks: InFlightTask[] = await inFlight.interrupted().catch(() => []);
    const task = tasks.filter((one) => one.kind === 'order').find(({ about }) => about.key === keyOf(args));
    if (!task) return undefined;
    const { about, at } = task;
    onStage('checking', args);
    try {
      const isDone = await checkUntilSettled(() => findTask(about), at);
      inFlight.forget(task);
      return isDone ? earlierStands(about.name) : undefined;
    } catch {
      // Once it can't arrive any more, it is enough that the user has read this. If they read later that it was not
      // placed, they would take that for the order that they place now.
      if (about.isTold && Math.abs(Date.now() - at) > LOST_WRITE_MS) return void inFlight.forget(task);
      await inFlight.update(task, { isTold: true });
      return earlierUnknown(about.name);
    }
  }

  /** Waits for earlier requests about the same subject, and sends this one if it is still needed. */
  async function run(args: Args): Promise<Outcome<T>> {
    const [key, content] = [keyOf(args), contentOf(args)];
    const decidedAt = requests.decidedAt?.(...args) ?? performance.now();
    const text = await findInterrupted(args);
    if (text) return refused(text);
    for (let earlier = pending.get(key); earlier; earlier = pending.get(key)) {
      if (earlier.isNonBinding && earlier.content !== content) break;
      onStage('checking', args);
      let { is } = await whileSessionLasts(earlier.outcome);
      if (pending.get(key) === earlier) {
        // The outcome is unknown. An idempotent request can be sent anyway, others only once it is known.
        if (requests.isIdempotent) break;
        ({ is } = await whileSessionLasts(earlier.checkAgain()));
      }
      if (is === 'unknown') return { is };
    }
    const done = lastDone.get(key);
    if (!done || done.at <= decidedAt) return begin(args);
    // The user could not know of it when they decided.
    if (done.content === content) return { is: 'done', answer: done.answer as T };
    return done.isNonBinding || requests.isIdempotent ? begin(args) : refused(earlierStands());
  }

  /** Asks the server again about the request whose outcome was "unknown". */
  async function askAgain(args: Args): Promise<Outcome<T>> {
    const earlier = pending.get(keyOf(args));
    // Without an entry in `pending`, another screen has found out already.
    const found = await whileSessionLasts<Outcome<object>>(earlier ? earlier.checkAgain() : check(args, 0));
    const isOther = earlier && earlier.content !== contentOf(args);
    return found.is === 'done' && isOther ? refused(earlierStands()) : (found as Outcome<T>);
  }

  /** Asks until the server tells the outcome, or it is not wanted any more. */
  async function askUntilKnown(args: Args, isWanted: () => boolean | undefined): Promise<Outcome<T>> {
    for (;;) {
      await pause(CHECK_EVERY_MS);
      if (!isWanted()) return { is: 'unknown' };
      if (requests.isOffline?.()) continue;
      const outcome = await askAgain(args);
      // On the screen, the user may still wait for a server that can't tell. Nobody does elsewhere.
      if (outcome.is !== 'unknown' || (outcome.isAnswered && requests.isLeft?.() !== false)) return outcome;
    }
  }

  /** The user has read that the outcome is unknown. The list or page that is open shows it as soon as it isn't. */
  async function followUp(args: Args, isNewest: () => boolean): Promise<void> {
    if (!requests.findResult || !(requests.onKnown || requests.updateCache)) return;
    const outcome = await askUntilKnown(args, isNewest);
    // The user may have pressed again while the server was asked.
    if (outcome.is === 'unknown' || !isNewest()) return;
    renewErrorToast(keyOf(args), outcome.is !== 'done');
    if (outcome.is === 'done') requests.updateCache?.(outcome.answer, ...args);
    requests.onKnown?.(outcome, ...args);
  }

  const end = () => {
    isRunning = false;
    onStage('idle');
  };

  /**
   * After the outcome "unknown": asks the server again, and sends nothing. If the user presses meanwhile, that press
   * gives the outcome.
   */
  const checkAgain = async (...args: Args): Promise<PressOutcome<T>> => {
    if (isRunning) return { is: 'dropped' };
    const key = keyOf(args);
    const newestBefore = newest.get(key);
    const outcome = await askAgain(args);
    if (newest.get(key) !== newestBefore) return { is: 'dropped' };
    if (outcome.is !== 'unknown') renewErrorToast(key, outcome.is !== 'done');
    if (outcome.is === 'done') requests.updateCache?.(outcome.answer, ...args);
    return outcome;
  };

  const press = async (...args: Args): Promise<PressOutcome<T>> => {
    if (isRunning) return { is: 'dropped' };
    isRunning = true;
    const key = keyOf(args);
    const own = { content: contentOf(args) };
    const before = newest.get(key);
    newest.set(key, own);
    const isNewest = () => newest.get(key) === own;
    // If the session ends meanwhile, this never settles, so the next user reads nothing about it.
    let ended = await whileSessionLasts(run(args));
    const isPromised = () => isNewest() && requests.isLeft?.();
    if (ended.is === 'unknown' && requests.findResult && isPromised()) ended = await askUntilKnown(args, isPromised);
    const isSame = newest.get(key)?.content === own.content;
    const isReplaced = !isNewest() && (requests.isNonBinding || requests.isIdempotent || isSame);
    const outcome: PressOutcome<T> = ended.is !== 'done' && isReplaced ? { is: 'dropped' } : ended;
    // Nothing was sent, so the user still waits for the outcome of the press before.
    if (outcome.is === 'refused' && outcome.isOffline && before) newest.set(key, before);
    if (!needsNoMessage(outcome)) renewErrorToast(key, outcome.is !== 'done');
    if (outcome.is === 'done') requests.updateCache?.(outcome.answer, ...args);
    if (outcome.is === 'refused' || !requests.refresh) {
      end();
      if (outcome.is === 'refused' && !outcome.isOffline) requests.refetchScreen?.();
    } else {
      onStage('refreshing', args);
      // Apollo passes no cache write to a query that is being read: what `updateCache` wrote has to reach the list before.
      pause(0).then(requests.refresh).then(end, end);
    }
    if (outcome.is === 'unknown') void followUp(args, isNewest);
    return outcome;
  };

  return Object.assign(press, { checkAgain });
}
