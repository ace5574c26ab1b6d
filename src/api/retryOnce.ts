import { hasSleptSince } from '@/services/freshness';
import { readFailure } from './failure';

/**
 * For what the server may store twice without harm, such as the answers of a form: after a lost answer it goes out once
 * more, so that the user learns what stands. `isMeant` says whether that is still what the user wants; a value that
 * came later must not be overwritten, so nothing goes out again once the phone has slept over it.
 */
export async function retryOnce<T>(store: () => Promise<T>, isMeant: () => boolean = () => true): Promise<T> {
  const sentAt = Date.now();
  try {
    return await store();
  } catch (error) {
    if (readFailure(error).kind !== 'unreachable' || hasSleptSince(sentAt) || !isMeant()) throw error;
    return store().catch((again) => {
      // Offline by now, so only the first request went out: nobody knows what came of it.
      throw readFailure(again).kind === 'offline' ? error : again;
    });
  }
}
