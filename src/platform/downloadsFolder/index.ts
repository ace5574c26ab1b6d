// biome-ignore lint/correctness/useReactNativePlatformComponents: only used on Android
import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import type { DownloadsFolder } from './types';

const PERMISSION = 'android.permission.READ_EXTERNAL_STORAGE';
/** From Android 10 on each app sees its own files only. */
const FIRST_CLOSED = 29;

const isClosed = Platform.OS !== 'android' || Number(Platform.Version) >= FIRST_CLOSED;

export const downloadsFolder: DownloadsFolder = {
  async access() {
    if (isClosed) return 'closed';
    return (await PermissionsAndroid.check(PERMISSION)) ? 'granted' : 'denied';
  },
  async ask() {
    if (isClosed) return 'closed';
    const answer = await PermissionsAndroid.request(PERMISSION);
    return answer === 'never_ask_again' ? 'closed' : answer;
  },
  async list() {
    const entries = await BlobUtil.fs.lstat(BlobUtil.fs.dirs.LegacyDownloadDir);
    return entries
      .filter(({ type }) => type === 'file')
      .map(({ filename, path, size, lastModified }) => ({
        name: filename,
        uri: encodeURI(`file://${path}`),
        size: Number(size),
        modifiedAt: Number(lastModified),
      }));
  },
};
