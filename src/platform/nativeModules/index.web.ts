import { deviceControl } from '@/platform/control';
import { keepRecord } from '@/platform/recorded';
import { emitNativeEvent } from './events';
import { phoneLock } from './phoneLock';
import type * as Modules from './types';

export { onNativeEvent } from './events';

/** The phone that the sandbox simulates; null without a sandbox. */
async function simulatedPhone() {
  await deviceControl.ready;
  return deviceControl.current();
}

export const PhoneVerificationModule: Modules.PhoneVerification | undefined = {
  async showPhoneNumberChooser() {
    const number = (await simulatedPhone())?.phoneHint;
    if (!number) throw new Error('No phone number was chosen.');
    return number;
  },
};

let stopReading = () => {};

export const OneTapVerificationModule: Modules.OneTapVerification | undefined = {
  async startNativeSmsListener() {
    stopReading();
    stopReading = deviceControl.onCommand('sms', ({ text }) => {
      emitNativeEvent('ONE_TAP_SMS_RETRIEVED', { sms: text });
    });
  },
  async stopNativeSmsListener() {
    stopReading();
  },
};

let downloaded = false;

export const InAppUpdateModuleModule: Modules.InAppUpdate | undefined = {
  isUpdateAvailable: async () => !!(await simulatedPhone())?.storeUpdate,
  async startInAppUpdate(immediate) {
    if (!(await simulatedPhone())?.storeUpdate) throw new Error('The store has no newer version.');
    downloaded = !immediate;
  },
  installPendingAppUpdate: () => window.location.reload(),
  hasPendingAppUpdateInstalls: async () => downloaded,
};

// The income-tax portal cannot be reached from a page of another origin.
export const ItrPrefillXmlModule: Modules.ItrPrefillXml | undefined = undefined;
export const ItrEverificationModule: Modules.ItrEverification | undefined = undefined;
export const ItrRefundStatusModule: Modules.ItrRefundStatus | undefined = undefined;
export const ItrStatusModule: Modules.ItrStatus | undefined = undefined;
export const ItrEfileModule: Modules.ItrEfile | undefined = undefined;

export const VontraNotificationModule: Modules.NotificationEvents | undefined = {
  pushNotificationViewEvent: (data) => keepRecord('engagement', 'pushViewed', data),
  pushNotificationClickedEvent: (data) => keepRecord('engagement', 'pushClicked', data),
};

export const PhoneLockAuthenticationModule = phoneLock({
  isSecure: async () => !!(await simulatedPhone())?.appLock.secure,
  unlock: async () => !!(await simulatedPhone())?.appLock.unlocks,
});

export const VontraSplashScreen: Modules.SplashScreen = { hide: async () => undefined };
