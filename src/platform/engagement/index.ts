import CleverTap from 'clevertap-react-native';
import { Platform } from 'react-native';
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
  // Each system has its own way of asking the user whether the app may notify.
  registerForPush: () =>
    call(() => (Platform.OS === 'android' ? CleverTap.promptForPushPermission(false) : CleverTap.registerForPush())),
};
