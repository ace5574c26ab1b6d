import { network } from '@/platform/network';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { renewErrorToast } from '../messages/renewErrorToast';
import { askAgain, sendInTurn } from './inTurn';
import { contentOf, isReplaceable, keyOf, type Press } from './onceRequest';
import type { Outcome, PressOutcome } from './outcome';

/**
 * The pause before `askAgain`. Right after a lost answer, `lostRequests` says how often the server is asked. A server that
 * has not told the outcome for minutes may be down, so it is asked less often.
 */
const pauseAfter = (asking: number) => (asking < 300_000 ? 5000 : 30_000);

/** By `keyOf`, the newest press on any screen. It tells the outcome of earlier ones that it repeats or replaces. */
const newest = new Map<string, { content: string }>();
whenSessionEnds(() => newest.clear());

/** Returns a function that tells whether this is still the newest press. */
function becomeNewest(press: Press<object>): () => boolean {
  const own = { content: contentOf(press) };
  newest.set(keyOf(press), own);
  return () => newest.get(keyOf(press)) === own;
}

/**
 * Carries out what the user has decided, once, however often and on however many screens they press. Gives each press
 * its outcome, unless a newer one tells it.
 */
export async function sendOnce<T extends object>(press: Press<T>): Promise<PressOutcome<T>> {
  const key = keyOf(press);
  const before = newest.get(key);
  const isNewest = becomeNewest(press);

  // If the session ends meanwhile, this never settles, so the next user reads nothing about it.
  const first = await whileSessionLasts(sendInTurn(press));
  // The page has promised to tell the outcome to a user who leaves it, so there is none before it is known.
  const isPromised = () => isNewest() && press.isFocused?.() === false;
  const outcome = await askWhile(isPromised, press, first);

  const isRepeated = newest.get(key)?.content === contentOf(press);
  const isToldByNewer = !isNewest() && (isRepeated || isReplaceable(press));
  // What was done is told in any case, since the newer one may be refused.
  if (isToldByNewer && outcome.is !== 'done') return { is: 'dropped' };
  if (outcome.is === 'refused' && outcome.isOffline) {
    // Nothing was sent, so the user still waits for the outcome of the press before.
    if (before) newest.set(key, before);
    return outcome;
  }
  conclude(press, outcome);
  if (outcome.is === 'unknown') void followUp(press, isNewest);
  return outcome;
}

/**
 * For what the server may learn from somebody else, such as the user's bank: sends nothing, and passes the outcome to
 * `onKnown` as soon as the server tells it.
 */
export const awaitOutcome = <T extends object>(press: Press<T>): void => void followUp(press, becomeNewest(press));

/** Called right before a caller learns the outcome. */
function conclude<T extends object>(press: Press<T>, outcome: Outcome<T>): void {
  renewErrorToast(keyOf(press), outcome.is !== 'done');
  if (outcome.is === 'done') press.updateCache?.(outcome.answer);
}

/** The user has read that the outcome is unknown. The list or page that is open shows it as soon as it isn't. */
async function followUp<T extends object>(press: Press<T>, isNewest: () => boolean): Promise<void> {
  if (!press.onKnown && !press.updateCache) return;
  const outcome = await askWhile(isNewest, press, { is: 'unknown' });
  // The user may have pressed again while the server was asked.
  if (outcome.is === 'unknown' || !isNewest()) return;
  conclude(press, outcome);
  press.onKnown?.(outcome);
}

/** As long as the outcome is unknown and somebody waits for it, asks the server again. */
async function askWhile<T extends object>(
  isAwaited: () => boolean,
  press: Press<T>,
  outcome: Outcome<T>,
): Promise<Outcome<T>> {
  const begunAt = performance.now();
  let latest = outcome;
  while (latest.is === 'unknown' && press.findResult && isAwaited()) {
    await pause(pauseAfter(performance.now() - begunAt));
    if (!isAwaited() || network.current() === 'offline') continue;
    latest = await askAgain(press);
    // Off the screen, a single answer that can't tell is enough.
    if (latest.is === 'unknown' && latest.isAnswered && !press.isFocused?.()) break;
  }
  return latest;
}
