import { readFailure } from '@/api/failure';
import { accepted } from '@/services/answers';

/**
 * What came of a request that must not happen twice. "done": it stands, with the server's answer or with what `look`
 * found. "refused": it does not stand and may be tried again; `text` is the server's reason, if it gave one. "unknown":
 * say so, and never that it failed.
 */
export type Outcome<T> = { is: 'done'; answer: T } | { is: 'refused'; text?: string } | { is: 'unknown' };

export interface OnceRequests<T, Asked extends unknown[]> {
  /** No answer, or one whose `success` is false, is a refusal. */
  send: (...asked: Asked) => Promise<T | null | undefined>;
  /**
   * Asks the server, past the cache, for what this very request was to bring about: that, or nothing where it is not
   * there. Fails where it can't be told.
   */
  look: (...asked: Asked) => Promise<T | null | undefined>;
}

export type OnceStage = 'idle' | 'sending' | 'checking';

/** A server that is still at work when the first look comes shows the result in the second. */
const LOOKS_AFTER_MS = [0, 3000];

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** `useSendOnce` without React. */
export function onceSender<T extends object, Asked extends unknown[]>(
  requests: OnceRequests<T, Asked>,
  onStage: (stage: OnceStage) => void,
) {
  let isRunning = false;
  /** An answer got lost, and it was not found out since that the request stands. */
  let isOpen = false;

  async function find(asked: Asked, looks: readonly number[]): Promise<Outcome<T>> {
    onStage('checking');
    let outcome: Outcome<T> = { is: 'unknown' };
    for (const delay of looks) {
      if (delay > 0) await wait(delay);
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
    onStage('sending');
    try {
      const answer = await requests.send(...asked);
      if (answer && accepted(answer)) return { is: 'done', answer };
      const { message, description } = (answer ?? {}) as { message?: string; description?: string };
      return { is: 'refused', text: message || description || undefined };
    } catch (error) {
      const failure = readFailure(error);
      if (failure.kind !== 'unreachable') return { is: 'refused', text: failure.text };
      isOpen = true;
      return find(asked, LOOKS_AFTER_MS);
    }
  }

  async function run(asked: Asked): Promise<Outcome<T>> {
    if (isOpen) {
      const earlier = await find(asked, [0]);
      if (earlier.is !== 'refused') return earlier;
      isOpen = false;
    }
    return send(asked);
  }

  return async (...asked: Asked): Promise<Outcome<T> | undefined> => {
    if (isRunning) return undefined;
    isRunning = true;
    const outcome = await run(asked);
    if (outcome.is === 'done') isOpen = false;
    isRunning = false;
    onStage('idle');
    return outcome;
  };
}
