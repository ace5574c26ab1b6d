import { ENDED_SESSION_TASKS, UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { removeItem, retrieveData, storeData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { withTimeout } from '@/services/withTimeout';
import { type InFlightTask, inFlight } from './inFlight';

// Whoever comes back from their bank may learn only there that the server has ended their session.

interface Kept {
  at: number;
  left: InFlightTask[];
  unreported: string | null;
}

/** By the user's id: somebody else may use the phone before its owner signs in again. */
type KeptByOwner = Record<string, Kept | undefined>;

const LONGEST_READ_MS = 1000;
/** Whoever has not come back by then has looked for themselves. */
const LASTS_MS = 24 * 3_600_000;

async function readAll(): Promise<KeptByOwner | undefined> {
  const [owner, left, unreported] = await Promise.all([getUserId(), inFlight.all(), retrieveData(UNREPORTED_PAYMENTS)]);
  return owner && (left.length > 0 || unreported) ? { [owner]: { at: Date.now(), left, unreported } } : undefined;
}

async function ended(): Promise<KeptByOwner> {
  const all: KeptByOwner = JSON.parse((await retrieveData(ENDED_SESSION_TASKS)) || '{}');
  return Object.fromEntries(Object.entries(all).filter(([, kept]) => kept && Date.now() - kept.at < LASTS_MS));
}

/** Call it before the app signs out by itself, and what it gives afterwards. */
export async function keepInFlight(): Promise<() => Promise<void>> {
  // A store that hangs or fails keeps nobody from signing out.
  const kept = await withTimeout(readAll(), LONGEST_READ_MS).catch(() => undefined);
  return async () => {
    if (kept) await storeData(ENDED_SESSION_TASKS, JSON.stringify({ ...(await ended()), ...kept })).catch(console.warn);
  };
}

/** Nobody but their owner gets them; a visitor may still sign in as that one. */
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
