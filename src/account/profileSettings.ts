import { IS_APP_LOCK_ENABLED } from '@/names/storageKeys';
import { store } from '@/platform/store';
import { whenSessionEnds } from '@/services/sessionSpan';
import { removeItem, retrieveData } from '@/services/storage';

const inMemoryCache: { isAppLockEnabled?: boolean } = {};

/** Whether the app lock is on, with a copy in memory. */
export const ProfileSettingsUtils = {
  inMemoryCache,

  async getIsAppLockEnabled(): Promise<boolean> {
    inMemoryCache.isAppLockEnabled ??= (await retrieveData(IS_APP_LOCK_ENABLED)) === 'true';
    return inMemoryCache.isAppLockEnabled;
  },

  /** Resolves to false if the device could not store the setting, which would then be lost with the next start. */
  async setIsAppLockEnabled(isEnabled: boolean): Promise<boolean> {
    inMemoryCache.isAppLockEnabled = isEnabled;
    return store.set(IS_APP_LOCK_ENABLED, String(isEnabled)).catch((error) => {
      console.warn(error);
      return false;
    });
  },

  /** Kept, although nothing calls it: a sign-out erases the whole store, and `whenSessionEnds` the copy. */
  async resetOnLogOut(): Promise<void> {
    delete inMemoryCache.isAppLockEnabled;
    removeItem(IS_APP_LOCK_ENABLED).catch(console.warn);
  },
};

whenSessionEnds(() => {
  delete inMemoryCache.isAppLockEnabled;
});
