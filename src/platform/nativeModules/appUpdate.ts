import InAppUpdates, { IAUAvailabilityStatus, IAUInstallStatus, IAUUpdateKind } from 'sp-react-native-in-app-updates';
import { quietly } from '@/platform/recorded/quietly';
import type { InAppUpdate } from './types';

let made: InAppUpdates | undefined;
function updates(): InAppUpdates {
  made ??= new InAppUpdates(false);
  return made;
}

async function availability(): Promise<number | undefined> {
  const { other } = await updates().checkNeedsUpdate();
  return 'updateAvailability' in other ? other.updateAvailability : undefined;
}

/** Ends with the download, and not before it; fails when the user declines the store's question. */
function downloaded(): Promise<void> {
  const { DOWNLOADED, FAILED, CANCELED } = IAUInstallStatus;
  return new Promise((resolve, reject) => {
    const settle = (status: IAUInstallStatus) => {
      if (![DOWNLOADED, FAILED, CANCELED].includes(status)) return;
      updates().removeStatusUpdateListener(onStatus);
      updates().removeIntentSelectionListener(onPromptAnswer);
      if (status === DOWNLOADED) resolve();
      else reject(new Error('The update was not downloaded.'));
    };
    const onStatus = ({ status }: { status: IAUInstallStatus }) => settle(status);
    // The store's question answers with a text: "installed" means only that the user agreed to the download.
    const onPromptAnswer = (answer: unknown) => {
      if (Number(answer) === CANCELED) settle(CANCELED);
    };
    updates().addStatusUpdateListener(onStatus);
    updates().addIntentSelectionListener(onPromptAnswer);
  });
}

/** Updates of the whole app through the phone's store. */
export const appUpdate: InAppUpdate = {
  isUpdateAvailable: async () => (await availability()) === IAUAvailabilityStatus.AVAILABLE,
  async startInAppUpdate(immediate) {
    if (immediate) {
      await updates().startUpdate({ updateType: IAUUpdateKind.IMMEDIATE });
      return;
    }
    const done = downloaded();
    await Promise.all([updates().startUpdate({ updateType: IAUUpdateKind.FLEXIBLE }), done]);
  },
  installPendingAppUpdate: () => quietly('The store', () => updates().installUpdate()),
  // The store calls an update that was begun and is not yet installed the developer's.
  hasPendingAppUpdateInstalls: async () => (await availability()) === IAUAvailabilityStatus.DEVELOPER_TRIGGERED,
};
