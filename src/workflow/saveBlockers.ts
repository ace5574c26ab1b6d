import { readFailure } from '@/api/failure';
import { LOST_WRITE_MS } from '@/app/sending/lostRequests';
import { pause } from '@/services/sessionSpan';
import type { ListRecord } from './listRecords';
import { enqueueSave } from './saves';
import { onClear } from './stores';
import { GivenUp } from './transport';
import { isWithin } from './tree';
import type { Key } from './types';

// What a save must wait for. The server addresses the records of a list by index: a request that it carries out late
// would overwrite a record that was added at that index since. What a lost save does to fields of the same record is
// repaired by `saveReliably`.

/** A request that timed out, and that the server may still carry out. */
interface TimedOutSave {
  /** The type of the list's records, or the root node of the new record. */
  target: Key;
  until: number;
  /** The new record, if it would create one. */
  entry?: ListRecord;
}

let timedOutSaves: TimedOutSave[] = [];
/** Imports that are running, with the node that they may change. */
const imports = new Map<Promise<unknown>, Key>();
/** Saves that are waiting. */
const postponed = new Set<Promise<unknown>>();
onClear(() => {
  timedOutSaves = [];
  imports.clear();
  postponed.clear();
});

/** Sends a request that would do damage if the server carried it out late, and remembers it if it times out. */
export async function trackTimedOutSave<T>(target: Key, ask: () => Promise<T>, entry?: ListRecord): Promise<T> {
  const sentAt = Date.now();
  try {
    return await ask();
  } catch (error) {
    if (error instanceof GivenUp) timedOutSaves.push({ target, until: sentAt + LOST_WRITE_MS, entry });
    throw error;
  }
}

/** Resolves when these saves can't be carried out any more. Undefined if there are none. */
function timedOutSavesEnd(which: (save: TimedOutSave) => boolean): Promise<void> | undefined {
  const now = Date.now();
  timedOutSaves = timedOutSaves.filter(({ until }) => until > now);
  const last = Math.max(0, ...timedOutSaves.filter(which).map(({ until }) => until));
  return last ? pause(last - now) : undefined;
}

/** Resolves when no timed-out save can reach this record or list any more. Undefined if there is none. */
export const timedOutSavesOver = (target: Key): Promise<void> | undefined =>
  timedOutSavesEnd((save) => isWithin(save.target, target));

/** The same for those that would create other records in the list of this new record. */
export const timedOutEntriesOver = (record: ListRecord): Promise<void> | undefined =>
  timedOutSavesEnd(({ target, entry }) => entry !== undefined && entry !== record && target === record.list);

/** The running import that may change this node, if there is one. */
export const importInto = (root: Key): Promise<unknown> | undefined =>
  [...imports].find(([, reach]) => isWithin(root, reach))?.[0];

/** Resolves when all current imports and waiting saves are finished. */
export const pendingWorkEnded = () => Promise.allSettled([...imports.keys(), ...postponed]);

type Blocker = () => Promise<unknown> | undefined;

/** Enqueues a save as soon as nothing blocks it. Other saves overtake it meanwhile. */
export async function enqueueOnceFree<T>(
  blocker: Blocker,
  work: () => Promise<T>,
  { onWait, deletes }: { onWait?: () => void; deletes?: boolean } = {},
): Promise<T> {
  const attempt = () => enqueueSave(async () => (blocker() ? undefined : { answer: await work() }), deletes);
  const first = await attempt();
  if (first) return first.answer;
  onWait?.();
  const wait = async () => {
    for (;;) {
      await blocker();
      const done = await attempt();
      if (done) return done.answer;
    }
  };
  const waiting = wait();
  postponed.add(waiting);
  return waiting.finally(() => postponed.delete(waiting));
}

/**
 * Runs an import that changes the return below the node `reach`. It waits for timed-out and earlier saves, and later
 * saves below that node wait for it: otherwise one would overwrite the other.
 */
export async function importData<T>(reach: Key, ask: () => Promise<T>): Promise<T> {
  const begin = async () => {
    const sentAt = Date.now();
    const work = ask();
    // Without a response, the server may still be importing.
    const running = work.catch((error) =>
      readFailure(error).kind === 'unreachable' ? pause(sentAt + LOST_WRITE_MS - Date.now()) : undefined,
    );
    imports.set(running, reach);
    void running.then(() => imports.delete(running));
    // Not the promise itself, since the saves of other records need not wait for the import.
    return { work };
  };
  let earlier: Promise<unknown> | undefined = postponed.size ? Promise.allSettled(postponed) : undefined;
  void earlier?.then(() => {
    earlier = undefined;
  });
  const { work } = await enqueueOnceFree(() => earlier ?? timedOutSavesEnd(() => true), begin);
  return work;
}
