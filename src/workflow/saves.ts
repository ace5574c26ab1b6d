import type { SheetOpening } from './sheetOpening';
import { onClear } from './stores';
import { isWithin } from './tree';
import type { Key } from './types';

/** A save that has been sent. */
export interface Save {
  /** Whether the server took it, once what follows it has been done. */
  taken: Promise<boolean>;
  /** The user has gone on typing in what it sent. */
  isOutdated(): boolean;
  /** Sends the record as it is now. Nothing follows, but a failure is told. */
  again(): Save;
}

/** What an answer belongs to. */
export interface Sent {
  at: number;
  /** Of the sheet that it was asked from. */
  opening?: SheetOpening;
  /** Absent for mutations that are no saves. */
  save?: Save;
}

const longestWait = 15_000;
const underWay = new Set<Promise<unknown>>();
/** Those that delete a record: until they have ended, nobody knows which place means which record. */
const deletions = new Set<Promise<unknown>>();
// Saves of a session that has ended are never answered.
onClear(() => {
  underWay.clear();
  deletions.clear();
});

/** Waits until all of them have ended, but never for ever. */
export async function allEnded(works: ReadonlySet<Promise<unknown>>): Promise<void> {
  if (works.size === 0) return;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise((done) => {
    timer = setTimeout(done, longestWait);
  });
  await Promise.race([Promise.allSettled([...works]), limit]);
  clearTimeout(timer);
}

/** Waits for the answers to all deletions sent so far, and to all saves, but for these never for ever. */
export async function savesAnswered(): Promise<void> {
  if (deletions.size) await Promise.allSettled([...deletions]);
  await allEnded(underWay);
}

/**
 * Saves travel one after the other, so that an older one never overwrites a newer one. Each of them ends: a request that
 * hangs is given up, and goes out once more.
 */
export function enqueueSave<T>(save: () => Promise<T>, deletes = false): Promise<T> {
  const own = Promise.allSettled([...underWay]).then(save);
  underWay.add(own);
  if (deletes) deletions.add(own);
  const end = () => {
    underWay.delete(own);
    deletions.delete(own);
  };
  own.then(end, end);
  return own;
}

let clock = 0;

/** Puts what was typed and what was sent into an order. */
export function nextTick(): number {
  clock += 1;
  return clock;
}

/** By the record that was saved: others of its list, or other sales, have the same nodes. */
const taken = new Map<unknown, Map<Key, number>>();

/** The server has these nodes as they were when the save was sent. */
export function noteNodesSaved(nodes: Key[], sentAt: number, record?: unknown): void {
  const own = taken.get(record) ?? new Map<Key, number>();
  taken.set(record, own);
  for (const node of nodes) own.set(node, sentAt);
}

/** Whether a save, from whatever canvas, has sent the node of this record since. */
export const isSavedSince = (key: Key, since: number, record?: unknown): boolean =>
  [...(taken.get(record) ?? [])].some(([node, sentAt]) => sentAt > since && isWithin(key, node));
