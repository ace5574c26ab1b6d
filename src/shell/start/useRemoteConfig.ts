import { useEffect } from 'react';
import { SPLASH_VERSION } from '@/names/storageKeys';
import { files } from '@/platform/files';
import { remoteConfiguration } from '@/platform/remoteConfig';
import { remoteConfig } from '@/services/remoteConfig';
import { retrieveData, storeData } from '@/services/storage';
import { SPLASH_FOLDER, SPLASH_NAME } from '../splashFile';

const FETCH_INTERVAL = 300_000;

/** Deletes the cached splash animation if there is a newer one. The next start downloads it. */
async function dropOutdatedSplash() {
  const { splashVersion } = remoteConfig();
  const version = Number((await retrieveData(SPLASH_VERSION)) || 1);
  if (!splashVersion || splashVersion <= version) return;
  const cached = (await files.caches.list(SPLASH_FOLDER)).find((name) => name.includes(SPLASH_NAME));
  if (!cached) return;
  await files.caches.remove(`${SPLASH_FOLDER}/${cached}`);
  await storeData(SPLASH_VERSION, String(splashVersion));
}

export function useRemoteConfig() {
  useEffect(() => {
    remoteConfiguration
      .refresh(FETCH_INTERVAL)
      .then(dropOutdatedSplash)
      .catch((error) => console.debug('Remote config', error));
  }, []);
}
