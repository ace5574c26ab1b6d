import { whenSessionEnds } from '@/services/sessionSpan';

/** How long the lists of practice SIPs may be shown from the cache. */
const FRESH_MS = 5 * 60_000;

let readAt: number | undefined;

function clearCacheTimeStamp(): void {
  readAt = undefined;
}

whenSessionEnds(clearCacheTimeStamp);

export const VirtualFolioCacheHelpers = {
  SipCache: {
    isCacheValid: (): boolean => readAt !== undefined && Date.now() - readAt < FRESH_MS,
    updateCacheTimeStamp(): void {
      readAt = Date.now();
    },
    /** Call this after a practice order: the next read then asks the server. */
    clearCacheTimeStamp,
  },
};
