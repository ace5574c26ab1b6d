import { ENDED_SESSION_TASKS, UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { parseStored } from '@/platform/store/parseStored';
import { removeItem, retrieveData, storeData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { withTimeout } from '@/services/withTimeout';
import { type InFlightTask, inFlight } from './inFlight';

// The server may end a session while the user is in their bank's app. The tasks in flight are then kept through the
// sign-out, so that the user is told the outcomes after signing in again.

interface Kept {
  at: number;
  left: InFlightTask[];
  unreported: string | null;
}

/** By user id, since another user may sign in first. */
type KeptByOwner = Record<string, Kept | undefined>;

const LONGEST_READ_MS = 1000;
const LASTS_MS = 24 * 3_600_000;

async function readAll(): Promise<KeptByOwner | undefined> {
  const [owner, left, unreported] = await Promise.all([getUserId(), inFlight.all(), retrieveData(UNREPORTED_PAYMENTS)]);
  return owner && (left.length > 0 || unreported) ? { [owner]: { at: Date.now(), left, unreported } } : undefined;
}

async function ended(): Promise<KeptByOwner> {
  const all = parseStored<KeptByOwner>(await retrieveData(ENDED_SESSION_TASKS), {});
  return Object.fromEntries(Object.entries(all).filter(([, kept]) => kept && Date.now() - kept.at < LASTS_MS));
}

/** Call it before an automatic sign-out, and the returned function after it. */
export async function keepInFlight(): Promise<() => Promise<void>> {
  // The sign-out must not depend on the store.
  const kept = await withTimeout(readAll(), LONGEST_READ_MS).catch(() => undefined);
  return async () => {
    if (kept) await storeData(ENDED_SESSION_TASKS, JSON.stringify({ ...(await ended()), ...kept })).catch(console.warn);
  };
}

/** Restores the tasks of the user who has signed in. Those of other users stay stored. */
export async function restoreInFlight(): Promise<void> {
  const user = await getUserId();
  if (!user || !(await retrieveData(ENDED_SESSION_TASKS))) return;
  const { [user]: own, ...others } = await ended();
  if (Object.keys(others).length > 0) await storeData(ENDED_SESSION_TASKS, JSON.stringify(others));
  else await removeItem(ENDED_SESSION_TASKS);
  if (!own) return;
  if (own.unreported) await storeData(UNREPORTED_PAYMENTS, own.unreported);
  await inFlight.restore(own.left);
}
