import { authenticateAsync, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication';
import { hideAsync } from 'expo-splash-screen';
import { NativeModules } from 'react-native';
import { phoneLock } from './phoneLock';
import type * as Modules from './types';

export { onNativeEvent } from './events';

const handle = <T>(name: string): T | undefined => NativeModules[name] ?? undefined;

export const PhoneVerificationModule = handle<Modules.PhoneVerification>('PhoneVerificationModule');
export const OneTapVerificationModule = handle<Modules.OneTapVerification>('OneTapVerificationModule');
export const InAppUpdateModuleModule = handle<Modules.InAppUpdate>('InAppUpdateModule');
export const ItrPrefillXmlModule = handle<Modules.ItrPrefillXml>('ItrPrefillXmlModule');
export const ItrEverificationModule = handle<Modules.ItrEverification>('ItrEverificationModule');
export const ItrRefundStatusModule = handle<Modules.ItrRefundStatus>('ItrRefundStatusModule');
export const ItrStatusModule = handle<Modules.ItrStatus>('ItrStatusModule');
export const ItrEfileModule = handle<Modules.ItrEfile>('ItrEfileModule');
export const VontraNotificationModule = handle<Modules.NotificationEvents>('VontraNotificationModule');

export const PhoneLockAuthenticationModule = phoneLock({
  isSecure: async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  unlock: async () => (await authenticateAsync({ promptMessage: 'Unlock Vontra' })).success,
});

export const VontraSplashScreen: Modules.SplashScreen = { hide: hideAsync };
