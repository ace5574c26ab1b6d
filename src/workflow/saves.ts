import type { SheetOpening } from './sheetOpening';
import { onClear } from './stores';
import { isWithin } from './tree';
import type { Key } from './types';

/** A save that was sent. */
export interface Save {
  /** Whether the server has stored it. Resolves after the actions that follow the save. */
  taken: Promise<boolean>;
  /** Whether the user has changed the sent fields since. */
  isOutdated(): boolean;
  /** Saves the record again with its current values. No actions follow, but a failure is shown. */
  again(): Save;
}

/** The request that a response belongs to. */
export interface Sent {
  at: number;
  /** The sheet from which it was sent. */
  opening?: SheetOpening;
  /** What was saved by the same tap. Undefined for mutations that don't save a form. */
  saves?: Save[];
  /** The user has pressed for the same again, and that press tells them what comes of it. */
  isRepeated?: boolean;
}

const longestWait = 15_000;
const underWay = new Set<Promise<unknown>>();
/** Deletions that are running: until they are finished, the indexes of their list are uncertain. */
const deletions = new Set<Promise<unknown>>();
// Requests of an ended session never settle.
onClear(() => {
  underWay.clear();
  deletions.clear();
});

/** Waits until all of them are settled, with a time limit. */
export async function allEnded(works: ReadonlySet<Promise<unknown>>): Promise<void> {
  if (works.size === 0) return;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise((done) => {
    timer = setTimeout(done, longestWait);
  });
  await Promise.race([Promise.allSettled([...works]), limit]);
  clearTimeout(timer);
}

/** Waits for all deletions and saves that were sent so far. Only the wait for saves has a time limit. */
export async function savesAnswered(): Promise<void> {
  if (deletions.size) await Promise.allSettled([...deletions]);
  await allEnded(underWay);
}

/**
 * Sends saves one after the other, so that an older one never overwrites a newer one. Each request has a time limit.
 */
export function enqueueSave<T>(save: () => Promise<T>, deletes = false): Promise<T> {
  const queued = Promise.allSettled([...underWay]).then(save);
  underWay.add(queued);
  if (deletes) deletions.add(queued);
  const end = () => {
    underWay.delete(queued);
    deletions.delete(queued);
  };
  queued.then(end, end);
  return queued;
}

let clock = 0;

/** A logical clock, to tell whether the user typed something before or after a request was sent. */
export function nextTick(): number {
  clock += 1;
  return clock;
}

/** When each node was last saved, by record, since all records of a list have the same nodes. */
const savedNodes = new Map<unknown, Map<Key, number>>();

/** The server has stored these nodes with their values at `sentAt`. */
export function noteNodesSaved(nodes: Key[], sentAt: number, record?: unknown): void {
  const times = savedNodes.get(record) ?? new Map<Key, number>();
  savedNodes.set(record, times);
  for (const node of nodes) times.set(node, sentAt);
}

/** Whether any canvas has saved this node of the record since. */
export const isSavedSince = (key: Key, since: number, record?: unknown): boolean =>
  [...(savedNodes.get(record) ?? [])].some(([node, sentAt]) => sentAt > since && isWithin(key, node));
