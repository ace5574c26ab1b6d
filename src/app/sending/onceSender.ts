import { type Failure, readFailure } from '@/api/failure';
import { hasSleptSince } from '@/services/freshness';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { endComplaint } from '../messages/complaints';
import { checkUntilSettled, LATE_WRITE_MS, lostOf, noteLost } from './lostRequests';

/**
 * What came of a request that must not happen twice. "done": it stands, with the server's answer or with what `look`
 * found. "refused": it does not stand and may be tried again; `text` is the reason for the user, if there is one.
 * "unknown": the server can't be asked. Say so, and never that it failed.
 */
export type Outcome<T> = { is: 'done'; answer: T } | Refusal | { is: 'unknown' };

export interface Refusal extends Partial<Omit<Extract<Failure, { kind: 'refused' }>, 'kind'>> {
  is: 'refused';
  /** Who is offline has been told that nothing was sent. */
  isOffline?: boolean;
}

/** "dropped": this very screen had another press under way, which tells of its own outcome. */
export type PressOutcome<T> = Outcome<T> | { is: 'dropped' };

/** Needs no word of the caller: another press tells of it, or whoever is offline has read that nothing was sent. */
export const needsNoMessage = (
  outcome: PressOutcome<unknown>,
): outcome is { is: 'dropped' } | (Refusal & { isOffline: true }) =>
  outcome.is === 'dropped' || (outcome.is === 'refused' && outcome.isOffline === true);

/** The server's own reason for a refusal, where it has given one. */
export const refusalText = (outcome: PressOutcome<unknown>): string | undefined =>
  outcome.is === 'refused' ? outcome.text : undefined;

export interface OnceRequests<T, Asked extends unknown[]> {
  /** What is decided, by one name on every screen that can decide it: "sale", "bank account". */
  name: string;
  /** Which of several things is meant, or which ones: a folio, rows of a list. Without it there is only one. */
  subject?: string | ((...asked: Asked) => string | string[]);
  /** What is to become of it: a sum, "pause". Two presses with the same content ask for the same. */
  content?: (...asked: Asked) => unknown;
  /**
   * Whether doing it twice comes to the same as doing it once, as with a SIP that is paused. Orders are not so: two of
   * them are two sales.
   */
  isIdempotent?: boolean;
  /**
   * Whether all that is asked for is how the thing stands afterwards, as that a SIP is paused: then a refusal of what
   * is so already, by another device or by the office, is none.
   */
  acceptsExisting?: boolean;
  /**
   * Whether the user may ask for it again, or for something else, at once, as with an order that costs nothing until it
   * is paid: "refused" then means that it is not there yet.
   */
  isNonBinding?: boolean;
  /**
   * When the user has decided, where a code or a check lies between that and sending. What was done since then was
   * still on its way at that moment, so it counts as if it were now.
   */
  decidedAt?: (...asked: Asked) => number;
  /** No answer is a refusal. */
  send: (...asked: Asked) => Promise<T | null | undefined>;
  /**
   * Asks the server, past the cache, for what this very request was to bring about: that, or nothing where it is not
   * there. Fails where it can't be told. It goes by what was asked, never by what is on view now. Without it nobody
   * can be asked, as with a request for a call: the outcome stays unknown, and whoever presses again means it.
   */
  findResult?: (...asked: Asked) => Promise<T | null | undefined>;
  /**
   * Shows what is done by `writeAccepted`, also to other screens and for a screen that is left: reading it again may
   * fail.
   */
  show?: (answer: T, ...asked: Asked) => void;
  /**
   * For screens that stay: a list reads itself again. Until then no other press is taken, so none is for what stood
   * there before.
   */
  refresh?: () => Promise<unknown>;
  /** What was refused may no longer be as it is shown. */
  readAgain?: () => void;
}

export type OnceStage = 'idle' | 'sending' | 'checking' | 'refreshing';

const EARLIER_STANDS =
  'What you asked for before has been done after all, so nothing was sent this time. Please look at it before you try again.';

/** A decision of which nobody knows yet what comes of it. It outlives the screen that it was made on. */
interface Pending {
  content: string;
  isNonBinding: boolean | undefined;
  outcome: Promise<Outcome<object>>;
  /** Once the outcome is "unknown". */
  checkAgain: () => Promise<Outcome<object>>;
}

const pending = new Map<string, Pending>();

/** What was done last of each thing. */
const lately = new Map<string, { content: string; outcome: Outcome<object>; at: number }>();

whenSessionEnds(() => {
  pending.clear();
  lately.clear();
});

/** `useSendOnce` without React. */
export function onceSender<T extends object, Asked extends unknown[]>(
  requests: OnceRequests<T, Asked>,
  onStage: (stage: OnceStage, asked?: Asked) => void,
) {
  let isRunning = false;
  let presses = 0;
  const thingsOf = (asked: Asked) => {
    const { name, subject = '' } = requests;
    return [typeof subject === 'string' ? subject : subject(...asked)].flat().map((thing) => `${name} ${thing}`);
  };
  const keyOf = (asked: Asked) => thingsOf(asked).join();
  const contentOf = (asked: Asked) => JSON.stringify(requests.content?.(...asked) ?? '');

  const look = async (asked: Asked) => requests.findResult && whileSessionLasts(requests.findResult(...asked));
  const isSettled = ({ is }: Outcome<T>) => is !== 'unknown' || !requests.findResult;

  async function find(asked: Asked, sentAt: number): Promise<Outcome<T>> {
    try {
      const answer = await checkUntilSettled(() => look(asked), sentAt, requests.isNonBinding);
      return answer ? { is: 'done', answer } : { is: 'refused' };
    } catch {
      return { is: 'unknown' };
    }
  }

  async function send(asked: Asked, mayRepeat = requests.isIdempotent): Promise<Outcome<T>> {
    onStage('sending', asked);
    const sentAt = Date.now();
    try {
      const answer = await whileSessionLasts(requests.send(...asked));
      return answer ? { is: 'done', answer } : { is: 'refused' };
    } catch (error) {
      const failure = readFailure(error);
      if (failure.kind === 'offline') return { is: 'refused', isOffline: true };
      if (failure.kind === 'refused') {
        const { kind, ...reason } = failure;
        return { is: kind, ...reason };
      }
      if (!requests.findResult) return { is: 'unknown' };
      noteLost(thingsOf(asked), { content: contentOf(asked), sentAt, isThere: () => look(asked) });
      // Hours later another device may have decided otherwise: a pause would end what was resumed there.
      if (mayRepeat && !(requests.acceptsExisting && hasSleptSince(sentAt))) return repeat(asked, sentAt);
      onStage('checking', asked);
      return find(asked, sentAt);
    }
  }

  /** A second request finds out sooner than waiting. What it is refused may be what the first one has done. */
  async function repeat(asked: Asked, sentAt: number): Promise<Outcome<T>> {
    const isThere = () => look(asked).catch(() => undefined);
    onStage('checking', asked);
    const done = await isThere();
    if (done) return { is: 'done', answer: done };
    const again = await send(asked, false);
    // The connection has gone: that nothing was sent is true of the second request alone.
    if (again.is === 'refused' && again.isOffline) {
      onStage('checking', asked);
      return find(asked, sentAt);
    }
    const answer = again.is === 'refused' ? await isThere() : undefined;
    return answer ? { is: 'done', answer } : again;
  }

  /** What was refused may stand already: then trying again could never help. */
  async function unlessItStands(work: Promise<Outcome<T>>, asked: Asked): Promise<Outcome<T>> {
    const outcome = await work;
    if (!requests.acceptsExisting || outcome.is !== 'refused' || outcome.isOffline) return outcome;
    const answer = await look(asked).catch(() => undefined);
    return answer ? { is: 'done', answer } : outcome;
  }

  /** Once no earlier request can come late any more, what was decided last still stands, or goes out again. */
  async function outlast(asked: Asked): Promise<void> {
    const [things, content] = [thingsOf(asked), contentOf(asked)];
    const others = lostOf(things).filter((lost) => lost.content !== content);
    const until = Math.max(0, ...others.map(({ sentAt }) => sentAt + LATE_WRITE_MS));
    const wait = until - Date.now();
    if (wait <= 0) return;
    const own = lately.get(things[0] ?? '');
    await pause(wait);
    const isLast = () => things.every((thing) => lately.get(thing) === own && !pending.has(thing));
    if (!isLast() || (await look(asked))) return;
    // The phone has slept: what stands there now may as well be decided on another device.
    if (hasSleptSince(until) && !(await Promise.all(others.map(({ isThere }) => isThere()))).some(Boolean)) return;
    if (!isLast()) return;
    const answer = await whileSessionLasts(requests.send(...asked));
    if (answer) requests.show?.(answer, ...asked);
  }

  /** Sends it, known to all screens until it is settled. */
  function begin(asked: Asked): Promise<Outcome<T>> {
    const key = keyOf(asked);
    const sentAt = Date.now();
    const settle = async (work: Promise<Outcome<T>>) => {
      const outcome = await work;
      if (isSettled(outcome) && pending.get(key) === own) pending.delete(key);
      if (outcome.is === 'done') {
        const last = { content: own.content, outcome, at: Date.now() };
        for (const thing of thingsOf(asked)) lately.set(thing, last);
        if (requests.isIdempotent) outlast(asked).catch(console.debug);
      }
      return outcome;
    };
    const own: Pending = {
      content: contentOf(asked),
      isNonBinding: requests.isNonBinding,
      outcome: Promise.resolve().then(() => settle(unlessItStands(send(asked), asked))),
      checkAgain: () => settle(find(asked, sentAt)),
    };
    pending.set(key, own);
    return own.outcome as Promise<Outcome<T>>;
  }

  /** For who asks for something while another request of theirs was on its way, which is done by now. */
  const heardOf = (isSame: boolean, outcome: Outcome<object>): Outcome<T> =>
    isSame ? (outcome as Outcome<T>) : { is: 'refused', text: EARLIER_STANDS };

  async function run(asked: Asked): Promise<Outcome<T>> {
    const [key, content] = [keyOf(asked), contentOf(asked)];
    const done = lately.get(key);
    if (done && requests.decidedAt && requests.decidedAt(...asked) < done.at) {
      return heardOf(done.content === content, done.outcome);
    }
    for (let earlier = pending.get(key); earlier; earlier = pending.get(key)) {
      const isSame = earlier.content === content;
      if (!isSame && earlier.isNonBinding) break;
      onStage('checking', asked);
      let outcome = await whileSessionLasts(earlier.outcome);
      if (pending.get(key) !== earlier) {
        // It was on its way when this press came: who asks for the same has been heard already.
        if (isSame) return outcome as Outcome<T>;
      } else {
        if (requests.isIdempotent) break;
        outcome = await whileSessionLasts(earlier.checkAgain());
      }
      if (outcome.is === 'unknown') return outcome;
      if (outcome.is === 'done' && (isSame || !requests.isIdempotent)) return heardOf(isSame, outcome);
    }
    return begin(asked);
  }

  const end = () => {
    isRunning = false;
    onStage('idle');
  };

  /**
   * After "unknown": what has come of it by now. Sends nothing, and leaves to a press that comes meanwhile what there
   * is to tell.
   */
  const checkAgain = async (...asked: Asked): Promise<PressOutcome<T>> => {
    if (isRunning) return { is: 'dropped' };
    const own = presses;
    const key = keyOf(asked);
    const earlier = pending.get(key);
    // Another screen may have settled it.
    const found = await whileSessionLasts<Outcome<object>>(earlier ? earlier.checkAgain() : find(asked, 0));
    if (own !== presses) return { is: 'dropped' };
    const isSame = !earlier || earlier.content === contentOf(asked);
    const outcome = found.is === 'done' ? heardOf(isSame, found) : found;
    if (outcome.is !== 'unknown') endComplaint(key, outcome.is === 'done');
    if (outcome.is === 'done') requests.show?.(outcome.answer, ...asked);
    return outcome;
  };

  const press = async (...asked: Asked): Promise<PressOutcome<T>> => {
    if (isRunning) return { is: 'dropped' };
    isRunning = true;
    presses += 1;
    const key = keyOf(asked);
    // A session that ends meanwhile is neither a lost answer nor a failure: nobody hears of it.
    const outcome = await whileSessionLasts(run(asked));
    if (!needsNoMessage(outcome)) endComplaint(key, outcome.is === 'done');
    if (outcome.is === 'done') requests.show?.(outcome.answer, ...asked);
    if (outcome.is === 'refused' || !requests.refresh) {
      end();
      if (outcome.is === 'refused' && !outcome.isOffline) requests.readAgain?.();
    } else {
      onStage('refreshing', asked);
      // A query that is being read already would not hear of what was shown.
      pause(0).then(requests.refresh).then(end, end);
    }
    return outcome;
  };

  return Object.assign(press, { checkAgain });
}
