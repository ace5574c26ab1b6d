import CleverTap from 'clevertap-react-native';
import { Platform } from 'react-native';
import notifee from 'react-native-notify-kit';
import { quietly } from '@/platform/recorded/quietly';
import type { Engagement } from './types';

const call = (run: () => void) => void quietly('The engagement service', run);

export const engagement: Engagement = {
  recordEvent: (name, properties) => call(() => CleverTap.recordEvent(name, properties)),
  recordScreen: (name) => call(() => CleverTap.recordScreenView(name)),
  login: (profile) => call(() => CleverTap.onUserLogin(profile)),
  setProfile: (attributes) => call(() => CleverTap.profileSet(attributes)),
  setPushToken: (token) => call(() => CleverTap.setFCMPushToken(token)),
  createDefaultChannel: () =>
    call(() => CleverTap.createNotificationChannel('default', 'default', 'Default notification channel', 5, true)),
  // Android's permission prompt works without an account of this service; the service's own prompt needs one.
  registerForPush: () =>
    call(() => {
      if (Platform.OS === 'android') notifee.requestPermission().catch(console.debug);
      else CleverTap.registerForPush();
    }),
};
