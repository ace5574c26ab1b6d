import { readFailure } from '@/api/failure';
import { LATE_WRITE_MS } from '@/app/sending/lostRequests';
import { pause } from '@/services/sessionSpan';
import type { ListRecord } from './listRecords';
import { enqueueSave } from './saves';
import { onClear } from './stores';
import { GivenUp } from './transport';
import { isWithin } from './tree';
import type { Key } from './types';

// What a save has to wait for, since the server goes by places: it enters a new record at the place that was free when
// that was sent, over whatever has come there since.

/** What a gateway gave up on, while the server may carry it out. */
interface LateWrite {
  /** Type of its list, or the root of what it enters. */
  family: Key;
  until: number;
  /** The record of a list that it would enter. */
  entry?: ListRecord;
}

let lateWrites: LateWrite[] = [];
/** By what they may change: whatever brings data into the return from elsewhere. */
const imports = new Map<Promise<unknown>, Key>();
/** Saves that something stands in the way of. */
const postponed = new Set<Promise<unknown>>();
onClear(() => {
  lateWrites = [];
  imports.clear();
  postponed.clear();
});

/** Sends what would do harm if it were carried out once its record was changed, or has gone from its list. */
export async function trackLateWrite<T>(family: Key, ask: () => Promise<T>, entry?: ListRecord): Promise<T> {
  const sentAt = Date.now();
  try {
    return await ask();
  } catch (error) {
    if (error instanceof GivenUp) lateWrites.push({ family, until: sentAt + LATE_WRITE_MS, entry });
    throw error;
  }
}

/** Nothing when none of them can come any more. */
function end(which: (stray: LateWrite) => boolean): Promise<void> | undefined {
  const now = Date.now();
  lateWrites = lateWrites.filter(({ until }) => until > now);
  const last = Math.max(0, ...lateWrites.filter(which).map(({ until }) => until));
  return last ? pause(last - now) : undefined;
}

export const lateWritesOver = (family: Key): Promise<void> | undefined =>
  end((stray) => isWithin(stray.family, family));

/** Of other new records of the same list. */
export const lateEntriesOver = (record: ListRecord): Promise<void> | undefined =>
  end(({ family, entry }) => entry !== undefined && entry !== record && family === record.list);

/** Of what is brought in from elsewhere. */
export const importsOver = (root: Key): Promise<unknown> | undefined =>
  [...imports].find(([, reach]) => isWithin(root, reach))?.[0];

/** Once the return has all that is being brought or saved by now. */
export const everythingStored = () => Promise.allSettled([...imports.keys(), ...postponed]);

type Blocker = () => Promise<unknown> | undefined;

/** Takes its turn as soon as nothing stands in its way. Other saves go ahead meanwhile. */
export async function enqueueOnceFree<T>(
  obstacle: Blocker,
  work: () => Promise<T>,
  { onWait, deletes }: { onWait?: () => void; deletes?: boolean } = {},
): Promise<T> {
  const attempt = () => enqueueSave(async () => (obstacle() ? undefined : { answer: await work() }), deletes);
  const first = await attempt();
  if (first) return first.answer;
  onWait?.();
  const wait = async () => {
    for (;;) {
      await obstacle();
      const done = await attempt();
      if (done) return done.answer;
    }
  };
  const own = wait();
  postponed.add(own);
  return own.finally(() => postponed.delete(own));
}

/**
 * Has data brought into the return from elsewhere: below `reach`. They wait for what may still be entered there, and for
 * what the user has saved or deleted before; what the user saves there meanwhile waits for them.
 */
export async function importData<T>(reach: Key, ask: () => Promise<T>): Promise<T> {
  const begin = async () => {
    const sentAt = Date.now();
    const work = ask();
    // Without an answer the server may be at work all the same, unless it was never asked or has refused.
    const arrival = work.catch((error) =>
      readFailure(error).kind === 'unreachable' ? pause(sentAt + LATE_WRITE_MS - Date.now()) : undefined,
    );
    imports.set(arrival, reach);
    void arrival.then(() => imports.delete(arrival));
    return { work };
  };
  let earlier: Promise<unknown> | undefined = postponed.size ? Promise.allSettled(postponed) : undefined;
  void earlier?.then(() => {
    earlier = undefined;
  });
  const { work } = await enqueueOnceFree(() => earlier ?? end(() => true), begin);
  return work;
}
