import { IS_APP_LOCK_ENABLED } from '@/names/storageKeys';
import { onForget } from '@/services/remembered';
import { removeItem, retrieveData, storeData } from '@/services/storage';

const inMemoryCache: { isAppLockEnabled?: boolean } = {};

/** The app lock as the user has set it, kept in memory once it was read. */
export const ProfileSettingsUtils = {
  inMemoryCache,

  async getIsAppLockEnabled(): Promise<boolean> {
    inMemoryCache.isAppLockEnabled ??= (await retrieveData(IS_APP_LOCK_ENABLED)) === 'true';
    return inMemoryCache.isAppLockEnabled;
  },

  async setIsAppLockEnabled(isEnabled: boolean): Promise<void> {
    inMemoryCache.isAppLockEnabled = isEnabled;
    storeData(IS_APP_LOCK_ENABLED, String(isEnabled)).catch(console.warn);
  },

  async resetOnLogOut(): Promise<void> {
    delete inMemoryCache.isAppLockEnabled;
    removeItem(IS_APP_LOCK_ENABLED).catch(console.warn);
  },
};

onForget(() => {
  delete inMemoryCache.isAppLockEnabled;
});
