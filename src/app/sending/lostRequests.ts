import { pause, whenSessionEnds } from '@/services/sessionSpan';

// Requests that got no answer: the server may have carried them out, or do so yet.

/** A gateway gives up long before the server behind it does: only then is nothing found as good as nothing done. */
export const LATE_WRITE_MS = 45_000;
const PAUSES_MS = [0, 3000, 5000, 7000, 10_000, 10_000, 10_000];

interface Lost {
  /** What it asked for. */
  content: string;
  sentAt: number;
  /** Whether that stands by now. */
  isThere: () => Promise<unknown>;
}

/** By the things that they are about. */
const lost = new Map<string, Lost[]>();
whenSessionEnds(() => lost.clear());

export function noteLost(things: string[], request: Lost): void {
  for (const thing of things) lost.set(thing, [...lostOf([thing]), request]);
}

export const lostOf = (things: string[]): Lost[] => things.flatMap((thing) => lost.get(thing) ?? []);

/**
 * Asks for what a request was to bring about, until it is there or the server can't be at work on it any more: nothing
 * then. What `isNonBinding` is looked for twice only. Fails where nobody can be asked.
 */
export async function checkUntilSettled<T>(
  look: () => Promise<T>,
  sentAt: number,
  isNonBinding = false,
): Promise<T | undefined> {
  const pauses = Date.now() - sentAt >= LATE_WRITE_MS ? [0] : PAUSES_MS.slice(0, isNonBinding ? 2 : undefined);
  let failures = 0;
  let reason: unknown;
  for (const milliseconds of pauses) {
    if (milliseconds > 0) await pause(milliseconds);
    try {
      const answer = await look();
      if (answer) return answer;
      failures = 0;
    } catch (error) {
      reason = error;
      failures += 1;
      if (failures === 2) break;
    }
  }
  if (failures > 0) throw reason;
  return undefined;
}

/**
 * Waits until the server can't carry out any of them late. For what may not go out twice: it could not be sent again,
 * should one of these undo it.
 */
export async function waitForLostRequests(things: string[]): Promise<void> {
  const until = Math.max(0, ...lostOf(things).map(({ sentAt }) => sentAt + LATE_WRITE_MS));
  if (until > Date.now()) await pause(until - Date.now());
}
