import { pause, whenSessionEnds } from '@/services/sessionSpan';
import { LOST_WRITE_MS } from './lostRequests';

// A request may get no answer while the server still works on it. The server can then carry it out up to 45 seconds
// later, over something newer that the user has decided meanwhile.

interface Values {
  /** The record or list that is changed, such as "watchlist". */
  record: string;
  /** What is set there, by name: `{ pincode: '560034' }`. */
  values: { readonly [name: string]: unknown };
}

/** A request that sets values at the server, and got no answer. */
interface Unanswered extends Values {
  /** Asks the server which of these names have the value of this write now. */
  findStored: (names: string[]) => Promise<string[]>;
}

/** A request that sets values at the server, and was accepted. */
interface Accepted extends Values {
  /** Sends the values of these names again. */
  resend: (names: string[]) => Promise<unknown>;
}

export type Write = Unanswered & Accepted;

interface LostWrite {
  write: Unanswered;
  /** The time until which the server may carry it out. */
  until: number;
  /** By name, the values of the last write that was accepted since. The write itself would keep closed pages in memory. */
  newest: Map<string, Write['values']>;
}

let lost: LostWrite[] = [];
whenSessionEnds(() => {
  lost = [];
});

/** To be called for each write that got no answer, with the time at which it was sent. */
export function noteLostWrite(write: Unanswered, sentAt: number): void {
  lost.push({ write, until: sentAt + LOST_WRITE_MS, newest: new Map() });
}

/** Waits until the server can't carry out any of the lost writes that are meant, and gives these. */
async function waitForLost(isRelevant: (write: Values) => boolean): Promise<LostWrite[]> {
  const relevant = lost.filter(({ write, until }) => until > Date.now() && isRelevant(write));
  if (relevant.length > 0) await pause(Math.max(...relevant.map(({ until }) => until)) - Date.now());
  return relevant;
}

/** The names that both set, to different values. */
function conflictsOf(one: Values, other: Values): string[] {
  if (one.record !== other.record) return [];
  const textOf = ({ values }: Values, name: string) => JSON.stringify(values[name]);
  return Object.keys(one.values).filter((name) => name in other.values && textOf(one, name) !== textOf(other, name));
}

/**
 * To be called for each write that the server has accepted. If an earlier one was lost, this waits until the server
 * can't carry that out any more, and sends again what it has overwritten. Any other value was set since by another
 * device, and stays. `enqueue` runs the check between the other requests that write to the record.
 */
export async function restoreIfOverwritten(
  write: Accepted,
  enqueue = (check: () => Promise<void>): Promise<void> => check(),
): Promise<void> {
  for (const earlier of lost)
    if (earlier.write.record === write.record)
      for (const name of Object.keys(write.values)) earlier.newest.set(name, write.values);
  const rivals = await waitForLost((earlier) => conflictsOf(earlier, write).length > 0);
  if (rivals.length === 0) return;
  await enqueue(async () => {
    const overwritten = new Set<string>();
    for (const rival of rivals) {
      // The same object: nothing newer was accepted for this name.
      const names = conflictsOf(rival.write, write).filter((name) => rival.newest.get(name) === write.values);
      const stored = names.length > 0 ? await rival.write.findStored(names) : [];
      for (const name of stored) overwritten.add(name);
    }
    if (overwritten.size > 0) await write.resend([...overwritten]);
  });
}

/** `restoreIfOverwritten` may have to wait for other requests first. */
const RESTORED_MS = 15_000;

/**
 * If the server has carried out a lost write late, and so has an old value now: the newest value, which
 * `restoreIfOverwritten` will send again.
 */
export function findOverwritten(record: string, name: string, isStored: (value: unknown) => boolean): unknown {
  const late = lost.findLast(
    ({ write, until }) =>
      until + RESTORED_MS > Date.now() &&
      write.record === record &&
      name in write.values &&
      isStored(write.values[name]),
  );
  return late?.newest.get(name)?.[name];
}

/**
 * Waits until the server can't carry out a lost write to this name any more. For a request that can't be sent a second
 * time if the lost one undoes it.
 */
export const waitForLostWrites = (record: string, name: string): Promise<unknown> =>
  waitForLost((write) => write.record === record && name in write.values);
