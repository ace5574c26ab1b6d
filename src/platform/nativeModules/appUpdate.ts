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

/** Resolves once the update is downloaded; rejects if that fails or the user declines the store's question. */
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
    // "Installed" only means that the user has agreed to the download, so only a cancelled question counts here.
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
  // This is the store's status for an update that was started but is not yet installed.
  hasPendingAppUpdateInstalls: async () => (await availability()) === IAUAvailabilityStatus.DEVELOPER_TRIGGERED,
};
