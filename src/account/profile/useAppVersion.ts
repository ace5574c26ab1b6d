import { useEffect, useState } from 'react';
import { device } from '@/platform/device';
import { InAppUpdateModuleModule } from '@/platform/nativeModules';
import { getCodePushVersion } from '@/services/codeUpdate';

/**
 * The app's version, such as "3.4.1-212", followed by the label of an over-the-air update; and whether the store has a
 * newer version.
 */
export function useAppVersion() {
  const [updateLabel, setUpdateLabel] = useState<string | null>(null);
  const [hasUpdate, setHasUpdate] = useState(false);
  useEffect(() => {
    getCodePushVersion()
      .then(setUpdateLabel)
      .catch((error) => console.warn('Error occurred while fetching app version', error));
    Promise.resolve(InAppUpdateModuleModule?.isUpdateAvailable())
      .then((isAvailable) => setHasUpdate(isAvailable === true))
      .catch((error) => console.warn('Error occurred while checking whether update is required', error));
  }, []);
  return { label: [device.version, device.buildNumber, updateLabel].filter(Boolean).join('-'), hasUpdate };
}
