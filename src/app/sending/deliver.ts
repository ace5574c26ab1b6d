import { readFailure } from '@/api/failure';
import { hasSleptSince } from '@/services/freshness';
import { whileSessionLasts } from '@/services/sessionSpan';
import { checkUntilSettled } from './lostRequests';
import { noteLostWrite } from './lostWrites';
import { type Press, valuesOf } from './onceRequest';
import type { KnownOutcome, Outcome } from './outcome';

/** Sends the request, and finds out its outcome if the answer gets lost. */
export async function deliver<T>(press: Press<T>): Promise<Outcome<T>> {
  const first = await attempt(press);
  if (first.is !== 'lost') return press.acceptsExisting ? unlessDone(press, first) : first;
  // If the phone has slept meanwhile, another device may have decided otherwise. A second request would undo that.
  const isOutdated = press.acceptsExisting && hasSleptSince(first.sentAt);
  const repeated = press.isIdempotent && !isOutdated ? await repeat(press) : undefined;
  return repeated ?? findOutcome(press, first.sentAt);
}

/**
 * Sends it a second time, which is faster than waiting for the result of the first one. Gives nothing if it can't be sent:
 * then there is only the first one to ask about.
 */
async function repeat<T>(press: Press<T>): Promise<Outcome<T> | undefined> {
  const done = await findDone(press);
  if (done) return done;
  const second = await attempt(press);
  if (second.is === 'lost') return findOutcome(press, second.sentAt);
  if (second.is === 'done' || !second.isOffline) return unlessDone(press, second);
  // The phone is offline now, so only the second one was not sent.
  press.onStage?.('checking');
  return undefined;
}

/** "lost": there was no answer, so the server may or may not have carried it out. */
async function attempt<T>(press: Press<T>): Promise<KnownOutcome<T> | { is: 'lost'; sentAt: number }> {
  press.onStage?.('sending');
  const sentAt = Date.now();
  try {
    const answer = await whileSessionLasts(press.send());
    return answer ? { is: 'done', answer } : { is: 'refused' };
  } catch (error) {
    const failure = readFailure(error);
    if (failure.kind === 'offline') return { is: 'refused', isOffline: true };
    if (failure.kind === 'refused') {
      const { kind, ...reason } = failure;
      return { is: kind, ...reason };
    }
    const findStored = async (subjects: string[]) => ((await findDone(press)) ? subjects : []);
    noteLostWrite({ ...valuesOf(press), findStored }, sentAt);
    press.onStage?.('checking');
    return { is: 'lost', sentAt };
  }
}

/** The server may refuse a request because it has been carried out already. */
const unlessDone = async <T>(press: Press<T>, outcome: KnownOutcome<T>): Promise<KnownOutcome<T>> =>
  (outcome.is === 'refused' && !outcome.isOffline && (await findDone(press))) || outcome;

/** Asks the server for the result. Gives nothing if there is none, or if the server can't be asked. */
export async function findDone<T>({ findResult }: Press<T>): Promise<{ is: 'done'; answer: T } | undefined> {
  const answer = findResult && (await whileSessionLasts(findResult()).catch(() => undefined));
  return answer ? { is: 'done', answer } : undefined;
}

/** After a lost answer: asks the server for the result until it is there, or can't come any more. */
export async function findOutcome<T>({ findResult, isNonBinding }: Press<T>, sentAt: number): Promise<Outcome<T>> {
  if (!findResult) return { is: 'unknown' };
  try {
    const answer = await checkUntilSettled(() => whileSessionLasts(findResult()), sentAt, isNonBinding);
    return answer ? { is: 'done', answer } : { is: 'refused' };
  } catch (error) {
    return { is: 'unknown', isAnswered: readFailure(error).kind === 'refused' || undefined };
  }
}
