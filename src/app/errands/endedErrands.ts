import { ENDED_ERRANDS, UNREPORTED_PAYMENTS } from '@/names/storageKeys';
import { inTime } from '@/services/inTime';
import { removeItem, retrieveData, storeData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { type Errand, errands } from './errands';

// Whoever comes back from their bank may learn only there that the server has ended their session.

interface Kept {
  owner: string;
  left: Errand[];
  unreported: string | null;
}

const LONGEST_READ_MS = 1000;

async function readAll(): Promise<Kept | undefined> {
  const [owner, left, unreported] = await Promise.all([getUserId(), errands.all(), retrieveData(UNREPORTED_PAYMENTS)]);
  return owner && (left.length > 0 || unreported) ? { owner, left, unreported } : undefined;
}

/** Call it before the app signs out by itself, and what it gives afterwards. */
export async function keepErrands(): Promise<() => Promise<void>> {
  // A store that hangs or fails keeps nobody from signing out.
  const kept = await inTime(readAll(), LONGEST_READ_MS).catch(() => undefined);
  return async () => {
    if (kept) await storeData(ENDED_ERRANDS, JSON.stringify(kept)).catch(console.warn);
  };
}

/** Nobody but their owner gets them; a visitor may still sign in as that one. */
export async function takeUpErrands(): Promise<void> {
  const user = await getUserId();
  if (!user) return;
  const text = await retrieveData(ENDED_ERRANDS);
  if (!text) return;
  await removeItem(ENDED_ERRANDS);
  const { owner, left, unreported } = JSON.parse(text) as Kept;
  if (owner !== user) return;
  if (unreported) await storeData(UNREPORTED_PAYMENTS, unreported);
  await errands.takeUp(left);
}
