import { pause, whenSessionEnds } from '@/services/sessionSpan';
import { LOST_WRITE_MS } from './lostRequests';

// A request may get no answer while the server still works on it. The server can then carry it out up to 45 seconds
// later, over something newer that the user has decided meanwhile.

/** A request that sets values at the server. */
export interface Write {
  /** The record or list that it changes, such as "watchlist". */
  record: string;
  /** What it sets there, by name: `{ pincode: '560034' }`. */
  values: { readonly [name: string]: unknown };
  /** Asks the server which of these names have the value of this write now. */
  findStored: (names: string[]) => Promise<string[]>;
  /** Sends the values of these names again. */
  resend: (names: string[]) => Promise<unknown>;
}

/** Writes that got no answer, each with the time until which the server may carry it out. */
const lost = new Map<Write, number>();
/** By record and name, the values of the write that was last. The write itself would keep closed pages in memory. */
const newest = new Map<string, Write['values']>();
whenSessionEnds(() => {
  lost.clear();
  newest.clear();
});

/** To be called for each write that got no answer, with the time at which it was sent. */
export function noteLostWrite(write: Write, sentAt: number): void {
  lost.set(write, sentAt + LOST_WRITE_MS);
}

/** Waits until the server can't carry out any of the lost writes that are meant, and gives these. */
async function waitForLost(isRelevant: (write: Write) => boolean): Promise<Write[]> {
  const relevant = [...lost].filter(([write, until]) => until > Date.now() && isRelevant(write));
  if (relevant.length > 0) await pause(Math.max(...relevant.map(([, until]) => until)) - Date.now());
  return relevant.map(([write]) => write);
}

/** The names that both set, to different values. */
function conflictsOf(one: Write, other: Write): string[] {
  if (one.record !== other.record) return [];
  const textOf = ({ values }: Write, name: string) => JSON.stringify(values[name]);
  return Object.keys(one.values).filter((name) => name in other.values && textOf(one, name) !== textOf(other, name));
}

/**
 * To be called for each write that the server has accepted. If an earlier one was lost, this waits until the server
 * can't carry that out any more, and sends again what it has overwritten. Any other value was set since by another
 * device, and stays. `inTurn` runs the check between the other requests that write to the record.
 */
export async function restoreIfOverwritten(
  write: Write,
  inTurn = (check: () => Promise<void>): Promise<void> => check(),
): Promise<void> {
  const keyOf = (name: string) => `${write.record} ${name}`;
  for (const name of Object.keys(write.values)) newest.set(keyOf(name), write.values);
  const rivals = await waitForLost((earlier) => conflictsOf(earlier, write).length > 0);
  if (rivals.length === 0) return;
  await inTurn(async () => {
    const overwritten = new Set<string>();
    for (const rival of rivals) {
      const names = conflictsOf(rival, write).filter((name) => newest.get(keyOf(name)) === write.values);
      const stored = names.length > 0 ? await rival.findStored(names) : [];
      for (const name of stored) overwritten.add(name);
    }
    if (overwritten.size > 0) await write.resend([...overwritten]);
  });
}

/**
 * Waits until the server can't carry out a lost write to this name any more. For a request that can't be sent a second
 * time if the lost one undoes it.
 */
export const waitForLostWrites = (record: string, name: string): Promise<unknown> =>
  waitForLost((write) => write.record === record && name in write.values);
