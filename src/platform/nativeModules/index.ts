import { authenticateAsync, cancelAuthenticate, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication';
import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';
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

// These run in native code of the build's own, where a build has it.
export const ItrPrefillXmlModule = handle<Modules.ItrPrefillXml>('ItrPrefillXmlModule');
export const ItrEverificationModule = handle<Modules.ItrEverification>('ItrEverificationModule');
export const ItrRefundStatusModule = handle<Modules.ItrRefundStatus>('ItrRefundStatusModule');
export const ItrStatusModule = handle<Modules.ItrStatus>('ItrStatusModule');
export const ItrEfileModule = handle<Modules.ItrEfile>('ItrEfileModule');
export const VontraNotificationModule = handle<Modules.NotificationEvents>('VontraNotificationModule');

/**
 * For an app that has just left the front Android shows no prompt, never answers, and refuses every later prompt. So one
 * that has no answer when the user is back is taken back.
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

// The terminal tells of both at each start of a debug build: services without their keys, and a library that asks
// React Native for what it no longer has.
LogBox.ignoreLogs(['is not available in this build.', "getViewManagerConfig('getConstants')"]);

// The splash stays until the start-up gate knows where the user goes.
preventAutoHideAsync().catch(console.warn);

export const VontraSplashScreen: Modules.SplashScreen = { hide: hideAsync };
