import { Platform } from 'react-native';
import RNShare, { Social } from 'react-native-share';
import type { Share } from './types';

const TARGETS: Readonly<Record<string, Exclude<Social, Social.FacebookStories | Social.InstagramStories>>> = {
  'com.whatsapp': Social.Whatsapp,
  'com.twitter.android': Social.Twitter,
  'com.facebook.katana': Social.Facebook,
};

export const share: Share = {
  async open(content) {
    // Android never says what came of its sheet, and would report every sharing as given up.
    const { success, message } = await RNShare.open({ ...content, failOnCancel: Platform.OS !== 'android' });
    return success ? message : undefined;
  },
  isInstalled: async (packageId) => (await RNShare.isPackageInstalled(packageId)).isInstalled,
  async shareTo(packageId, content) {
    const social = TARGETS[packageId];
    if (!social) throw new Error(`The app does not share to "${packageId}".`);
    await RNShare.shareSingle({ ...content, social });
  },
};
