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
/** Accepted writes, each with the earlier, lost ones that may overwrite it. */
const endangered = new Map<Write, Write[]>();
whenSessionEnds(() => {
  lost.clear();
  newest.clear();
  endangered.clear();
});

/** To be called for each write that got no answer, with the time at which it was sent. */
export function noteLostWrite(write: Write, sentAt: number): void {
  lost.set(write, sentAt + LOST_WRITE_MS);
}

/**
 * The lost writes that are meant. Also one whose time has just ended: it may have overwritten a newer write that is
 * answered only now.
 */
const findLost = (isMeant: (write: Write) => boolean): Write[] =>
  [...lost].filter(([write, until]) => Date.now() - until < LOST_WRITE_MS && isMeant(write)).map(([write]) => write);

/** Waits until the server can't carry out any of these lost writes. */
const waitForLost = (writes: Write[]): Promise<void> =>
  pause(Math.max(0, ...writes.map((write) => Number(lost.get(write)) - Date.now())));

/** The names that both set, to different values. */
function conflictsOf(one: Write, other: Write): string[] {
  if (one.record !== other.record) return [];
  const textOf = ({ values }: Write, name: string) => JSON.stringify(values[name]);
  return Object.keys(one.values).filter((name) => name in other.values && textOf(one, name) !== textOf(other, name));
}

/** The names of a write that a lost one from before may overwrite, except for those that were set again since. */
const atRisk = (write: Write, rival: Write): string[] =>
  conflictsOf(rival, write).filter((name) => newest.get(`${write.record} ${name}`) === write.values);

/**
 * To be called for each write that the server has accepted. If an earlier one was lost, this waits until the server
 * can't carry that out any more, and sends again what it has overwritten. Any other value was set since by another
 * device, and stays. `inTurn` runs the check between the other requests that write to the record.
 */
export async function restoreIfOverwritten(
  write: Write,
  inTurn = (check: () => Promise<void>): Promise<void> => check(),
): Promise<void> {
  for (const name of Object.keys(write.values)) newest.set(`${write.record} ${name}`, write.values);
  const rivals = findLost((earlier) => conflictsOf(earlier, write).length > 0);
  if (rivals.length === 0) return;
  endangered.set(write, rivals);
  await waitForLost(rivals);
  await inTurn(async () => {
    const overwritten = new Set<string>();
    for (const rival of rivals) {
      const names = atRisk(write, rival);
      const stored = names.length > 0 ? await rival.findStored(names) : [];
      for (const name of stored) overwritten.add(name);
    }
    if (overwritten.size > 0) await write.resend([...overwritten]);
  }).finally(() => endangered.delete(write));
}

/**
 * What `restoreIfOverwritten` will send again to this record: the newest values, by their names, where the server has
 * those of a lost write now.
 */
export function findOverwritten(record: string, isStored: (name: string, value: unknown) => boolean): Write['values'] {
  const found: { [name: string]: unknown } = {};
  for (const [write, rivals] of endangered) {
    if (write.record !== record) continue;
    for (const rival of rivals)
      for (const name of atRisk(write, rival)) if (isStored(name, rival.values[name])) found[name] = write.values[name];
  }
  return found;
}

/**
 * Waits until the server can't carry out a lost write to this name any more. For a request that can't be sent a second
 * time if the lost one undoes it.
 */
export const waitForLostWrites = (record: string, name: string): Promise<void> =>
  waitForLost(findLost((write) => write.record === record && name in write.values));
