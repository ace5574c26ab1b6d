import { hasSleptSince } from '@/services/freshness';
import { readFailure } from './failure';

/**
 * Sends a request once more if there was no response. For idempotent requests, such as saving a form. `isStillWanted`
 * tells whether the user still wants it. It is not repeated if the phone has slept meanwhile, since that could overwrite a
 * newer value from another device.
 */
export async function retryOnce<T>(store: () => Promise<T>, isStillWanted: () => boolean = () => true): Promise<T> {
  const sentAt = Date.now();
  try {
    return await store();
  } catch (error) {
    if (readFailure(error).kind !== 'unreachable' || hasSleptSince(sentAt) || !isStillWanted()) throw error;
    return store().catch((again) => {
      // The phone is offline now, so only the first request was sent, and its outcome is unknown.
      throw readFailure(again).kind === 'offline' ? error : again;
    });
  }
}
