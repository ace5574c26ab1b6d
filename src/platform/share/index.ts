import { Platform } from 'react-native';
import RNShare, { Social } from 'react-native-share';
import { shareOnce } from './shareOnce';
import type { Share, ShareContent } from './types';

const TARGETS: Readonly<Record<string, Exclude<Social, Social.FacebookStories | Social.InstagramStories>>> = {
  'com.whatsapp': Social.Whatsapp,
  'com.twitter.android': Social.Twitter,
  'com.facebook.katana': Social.Facebook,
};

const isAndroid = Platform.OS === 'android';

/** Puts pictures into the app's own cache: the package's file provider can share no other folder. */
const openSheet = (content: ShareContent) =>
  // Android does not report the outcome of its share sheet, and every share would count as cancelled.
  RNShare.open({ ...content, failOnCancel: !isAndroid, useInternalStorage: true });

export const share: Share = {
  open: shareOnce(async ({ url, ...text }) => {
    const { success, message } = await openSheet({ ...text, url }).catch((error) => {
      // On Android this is never a cancellation by the user. The phone may be full, for example, so the text is shared
      // without its picture.
      if (!isAndroid || !text.message || !url?.startsWith('data:')) throw error;
      return openSheet(text);
    });
    return success ? message : undefined;
  }),
  isInstalled: async (packageId) => (await RNShare.isPackageInstalled(packageId)).isInstalled,
  async shareTo(packageId, content) {
    const social = TARGETS[packageId];
    if (!social) throw new Error(`The app does not share to "${packageId}".`);
    await RNShare.shareSingle({ ...content, social });
  },
};
