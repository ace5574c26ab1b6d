import { whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { deliver, findDone, findOutcome } from './deliver';
import { restoreIfOverwritten } from './lostWrites';
import { contentOf, isReplaceable, keyOf, type Press, valuesOf } from './onceRequest';
import { findEarlierOrder, storeOrder } from './orderInFlight';
import { earlierStands, type Outcome } from './outcome';

/** A request whose outcome isn't known yet. */
interface OpenRequest {
  content: string;
  isNonBinding?: boolean;
  /** "unknown": the answer got lost, and the server could not be asked. */
  state: 'sent' | 'unknown';
  /** Gives the outcome. If that is unknown, asks the server again. */
  findOut: () => Promise<Outcome<object>>;
}

/** The last requests about one thing, such as the sale of a fund from a folio, from all screens. */
interface Subject {
  open?: OpenRequest;
  /** The last one that was done, and when by `performance.now()`. */
  done?: { content: string; isReplaceable?: boolean; answer: object; at: number };
}

const subjects = new Map<string, Subject>();
whenSessionEnds(() => subjects.clear());

function subjectOf(press: Press<object>): Subject {
  const key = keyOf(press);
  const subject = subjects.get(key) ?? {};
  subjects.set(key, subject);
  return subject;
}

/** Sends the request, unless an earlier one about the same subject has done it already, or stands in its way. */
export async function sendInTurn<T extends object>(press: Press<T>): Promise<Outcome<T>> {
  const decidedAt = press.decidedAt ?? performance.now();
  const refusal = await findEarlierOrder(press);
  if (refusal) return refusal;
  for (let obstacle = obstacleTo(press); obstacle; obstacle = obstacleTo(press)) {
    press.onStage?.('checking');
    const { is } = await obstacle.findOut();
    if (is === 'unknown' && !press.isIdempotent) return { is };
  }
  // Nothing is awaited from here on, so that no other press gets in between.
  return findDoneSince(decidedAt, press) ?? begin(press);
}

/** The open request whose outcome must be known before this one is sent. */
function obstacleTo(press: Press<object>): OpenRequest | undefined {
  const { open } = subjectOf(press);
  if (open?.isNonBinding && open.content !== contentOf(press)) return undefined;
  return open?.state === 'unknown' && press.isIdempotent ? undefined : open;
}

/** The user could not know of a request that was done after they decided. It may be what they ask for. */
function findDoneSince<T extends object>(decidedAt: number, press: Press<T>): Outcome<T> | undefined {
  const { done } = subjectOf(press);
  if (!done || done.at <= decidedAt) return undefined;
  if (done.content === contentOf(press)) return { is: 'done', answer: done.answer as T };
  return done.isReplaceable ? undefined : earlierStands();
}

/** Sends the request, and keeps it open until its outcome is known. */
function begin<T extends object>(press: Press<T>): Promise<Outcome<T>> {
  const subject = subjectOf(press);
  const content = contentOf(press);
  const sentAt = Date.now();
  const forgetOrder = storeOrder(press);
  const settle = (outcome: Outcome<T>) => {
    if (outcome.is === 'unknown' && press.findResult) {
      open.state = 'unknown';
      return outcome;
    }
    if (subject.open === open) subject.open = undefined;
    forgetOrder();
    if (outcome.is === 'done') {
      subject.done = { content, isReplaceable: isReplaceable(press), answer: outcome.answer, at: performance.now() };
      if (press.isIdempotent) keepInForce(press);
    }
    return outcome;
  };
  const outcome = deliver(press).then(settle);
  const findOut = () => (open.state === 'sent' ? outcome : findOutcome(press, sentAt).then(settle));
  const open: OpenRequest = { content, isNonBinding: press.isNonBinding, state: 'sent', findOut };
  subject.open = open;
  return outcome;
}

/** The last decision holds: it is sent again if the server carries out an earlier, lost request after it. */
function keepInForce<T extends object>(press: Press<T>): void {
  const resend = async () => {
    // The lost request may look as if it had been carried out, although it was this one.
    if (await findDone(press)) return;
    // A newer press decides, also one that has come while the server was asked.
    if (subjectOf(press).open) return;
    const answer = await whileSessionLasts(press.send());
    if (answer) press.updateCache?.(answer);
  };
  restoreIfOverwritten({ ...valuesOf(press), resend }).catch(console.debug);
}

/** After the outcome "unknown": asks the server again, and sends nothing. */
export async function askAgain<T extends object>(press: Press<T>): Promise<Outcome<T>> {
  const { open } = subjectOf(press);
  // If no request is open, another press has found out already, or nothing was sent (`awaitOutcome`): asks only once.
  const outcome = await (open ? open.findOut() : findOutcome(press, 0));
  const isOther = open && open.content !== contentOf(press);
  return outcome.is === 'done' && isOther ? earlierStands() : (outcome as Outcome<T>);
}
