import { readFailure } from '@/api/failure';
import { pause, whileSessionLasts } from '@/services/sessionSpan';

/**
 * What came of a request that must not happen twice. "done": it stands, with the server's answer or with what `look`
 * found. "refused": it does not stand and may be tried again; `text` is the server's reason, if it gave one. "unknown":
 * say so, and never that it failed.
 */
export type Outcome<T> =
  /** `isEarlier`: this is what an earlier press asked for, whose answer got lost. Nothing was sent for this one. */
  { is: 'done'; answer: T; isEarlier?: true } | { is: 'refused'; text?: string } | { is: 'unknown' };

/** "dropped": another press was under way, and nothing came of this one. That press tells of its own outcome. */
export type PressOutcome<T> = Outcome<T> | { is: 'dropped' };

export interface OnceRequests<T, Asked extends unknown[]> {
  /** No answer is a refusal. */
  send: (...asked: Asked) => Promise<T | null | undefined>;
  /**
   * Asks the server, past the cache, for what this very request was to bring about: that, or nothing where it is not
   * there. Fails where it can't be told.
   */
  look: (...asked: Asked) => Promise<T | null | undefined>;
  /**
   * Which of several things a request changes: a row of a list, a value that replaces the former one. Only the same
   * thing waits for an answer that got lost. Without it all requests are about one thing, as orders are.
   */
  subject?: (...asked: Asked) => string;
  /**
   * Shows what is done, for screens that stay: a list reads itself again. Until then no other press is taken, so none
   * is for what stood there before.
   */
  refresh?: () => Promise<unknown>;
}

export type OnceStage = 'idle' | 'sending' | 'checking' | 'refreshing';

/** A server that is still at work when the first look comes shows the result in the second. */
const LOOKS_AFTER_MS = [0, 3000];

/** `useSendOnce` without React. */
export function onceSender<T extends object, Asked extends unknown[]>(
  requests: OnceRequests<T, Asked>,
  onStage: (stage: OnceStage, asked?: Asked) => void,
) {
  let isRunning = false;
  /** By subject: requests whose answer got lost, and of which nobody has found out since what came of them. */
  const open = new Map<string | undefined, Asked>();

  async function find(asked: Asked, looks: readonly number[]): Promise<Outcome<T>> {
    onStage('checking', asked);
    let outcome: Outcome<T> = { is: 'unknown' };
    for (const delay of looks) {
      if (delay > 0) await pause(delay);
      try {
        const answer = await requests.look(...asked);
        if (answer) return { is: 'done', answer };
        outcome = { is: 'refused' };
      } catch {
        outcome = { is: 'unknown' };
      }
    }
    return outcome;
  }

  async function send(asked: Asked): Promise<Outcome<T>> {
    onStage('sending', asked);
    try {
      const answer = await requests.send(...asked);
      return answer ? { is: 'done', answer } : { is: 'refused' };
    } catch (error) {
      const failure = readFailure(error);
      if (failure.kind !== 'unreachable') return { is: 'refused', text: failure.text };
      open.set(requests.subject?.(...asked), asked);
      return find(asked, LOOKS_AFTER_MS);
    }
  }

  async function run(asked: Asked): Promise<Outcome<T>> {
    const subject = requests.subject?.(...asked);
    const lost = open.get(subject);
    if (lost) {
      const earlier = await find(lost, [0]);
      if (earlier.is === 'unknown') return earlier;
      open.delete(subject);
      if (earlier.is === 'done') return { ...earlier, isEarlier: true };
    }
    const outcome = await send(asked);
    if (outcome.is === 'done') open.delete(subject);
    return outcome;
  }

  const end = () => {
    isRunning = false;
    onStage('idle');
  };

  return async (...asked: Asked): Promise<PressOutcome<T>> => {
    if (isRunning) return { is: 'dropped' };
    isRunning = true;
    // A session that ends meanwhile is neither a lost answer nor a failure: nobody hears of it.
    const outcome = await whileSessionLasts(run(asked));
    if (outcome.is === 'refused' || !requests.refresh) end();
    else {
      onStage('refreshing', asked);
      requests.refresh().then(end, end);
    }
    return outcome;
  };
}
