import { authenticateAsync, cancelAuthenticate, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication';
import { hideAsync, preventAutoHideAsync, setOptions } from 'expo-splash-screen';
import { LogBox, NativeModules, Platform } from 'react-native';
import { requestHint } from 'react-native-otp-verify';
import { appState } from '../appState';
import { appUpdate } from './appUpdate';
import { codeReader } from './codeReader';
import { phoneLock } from './phoneLock';
import type * as Modules from './types';

export { onNativeEvent } from './events';

const handle = <T>(name: string): T | undefined => NativeModules[name] ?? undefined;

const onAndroid = <T>(module: T): T | undefined => (Platform.OS === 'android' ? module : undefined);

export const PhoneVerificationModule = onAndroid<Modules.PhoneVerification>({ showPhoneNumberChooser: requestHint });
export const OneTapVerificationModule = onAndroid(codeReader);
export const InAppUpdateModuleModule = onAndroid(appUpdate);

// Native code of the app's own; undefined in a build without it.
export const ItrEfileModule = handle<Modules.ItrEfile>('ItrEfileModule');
export const VontraNotificationModule = handle<Modules.NotificationEvents>('VontraNotificationModule');
// Kept, although nothing uses them today.
export const ItrPrefillXmlModule = handle<Modules.ItrPrefillXml>('ItrPrefillXmlModule');
export const ItrEverificationModule = handle<Modules.ItrEverification>('ItrEverificationModule');
export const ItrRefundStatusModule = handle<Modules.ItrRefundStatus>('ItrRefundStatusModule');
export const ItrStatusModule = handle<Modules.ItrStatus>('ItrStatusModule');

/**
 * If the app has just gone to the background, Android shows no prompt, never answers, and refuses all later prompts. So
 * a prompt without an answer is cancelled when the user is back.
 */
async function unlock(): Promise<boolean> {
  const stop = appState.onChange((change) => {
    if (change === 'foreground') cancelAuthenticate().catch(console.warn);
  });
  try {
    return (await authenticateAsync({ promptMessage: 'Unlock Vontra' })).success;
  } finally {
    stop();
  }
}

export const PhoneLockAuthenticationModule = phoneLock({
  isSecure: async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  unlock,
});

// Known warnings at each start of a debug build: services without keys, and a library that uses a removed function of
// React Native.
LogBox.ignoreLogs(['is not available in this build.', "getViewManagerConfig('getConstants')"]);

// The splash screen stays until the app knows which screen to show first.
preventAutoHideAsync().catch(console.warn);

export const VontraSplashScreen: Modules.SplashScreen = {
  async hide() {
    // If the user leaves the app while it starts, Expo 57 removes the splash screen on Android 12 and 13 only if its
    // options are set again. Older versions would then show it twice.
    if ([31, 32, 33].includes(Number(Platform.Version))) setOptions({});
    await hideAsync();
  },
};
