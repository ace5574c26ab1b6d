import { onSignOut } from '@/services/storedValue';

/** How long the lists of practice SIPs may be shown as they were last read. */
const FRESH_MS = 5 * 60_000;

let readAt: number | undefined;

function clearCacheTimeStamp(): void {
  readAt = undefined;
}

onSignOut(clearCacheTimeStamp);

export const VirtualFolioCacheHelpers = {
  SipCache: {
    isCacheValid: (): boolean => readAt !== undefined && Date.now() - readAt < FRESH_MS,
    updateCacheTimeStamp(): void {
      readAt = Date.now();
    },
    /** After a practice order: the next reader asks the server. */
    clearCacheTimeStamp,
  },
};
