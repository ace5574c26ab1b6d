import { Directory, File, Paths } from 'expo-file-system';
import * as Sharing from 'expo-sharing';
// biome-ignore lint/correctness/useReactNativePlatformComponents: only used on Android
import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import { download } from './download';
import { freeName, lastPart } from './fileNames';
import { SavingRefused } from './savingRefused';
import type { Content, Files, Folder, SavedFile } from './types';

function writeFile(file: File, content: Content): string {
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  file.create({ overwrite: true });
  file.write(content);
  return file.uri;
}

function folder(root: () => Directory): Folder {
  const existing = (path: string) => {
    const file = new File(root(), path);
    return file.exists ? file : null;
  };
  return {
    read: async (path) => (await existing(path)?.bytes()) ?? null,
    readText: async (path) => (await existing(path)?.text()) ?? null,
    write: async (path, content) => writeFile(new File(root(), path), content),
    async copyIn(address, path) {
      const file = new File(root(), path);
      file.parentDirectory.create({ intermediates: true, idempotent: true });
      await new File(address).copy(file, { overwrite: true });
      return file.size;
    },
    addressOf: async (path) => existing(path)?.uri ?? null,
    async list(path) {
      const directory = new Directory(root(), path);
      return directory.exists ? directory.list().flatMap((entry) => (entry instanceof File ? [entry.name] : [])) : [];
    },
    remove: async (path) => existing(path)?.delete(),
  };
}

/**
 * On old phones a saved file has a `file://` address, but the viewer needs its path. Other addresses are used
 * unchanged.
 */
const pathOf = (address: string) =>
  address.startsWith('file://') ? decodeURIComponent(address.slice('file://'.length)) : address;

const isAndroid = Platform.OS === 'android';
/** From Android 10 on, apps can add files to the downloads folder without a permission. */
const FIRST_WITHOUT_PERMISSION = 29;

/**
 * Old Android versions replace a file of the same name, so this finds a free one. Newer versions do this themselves.
 */
async function nameOnOldAndroid(name: string): Promise<string> {
  const answer = await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE');
  if (answer !== 'granted') throw new SavingRefused();
  const downloads = `file://${BlobUtil.fs.dirs.LegacyDownloadDir}`;
  return freeName(name, (candidate) => new File(downloads, candidate).exists);
}

async function intoAndroidDownloads(given: string, content: Content, type: string): Promise<SavedFile> {
  const name = Number(Platform.Version) < FIRST_WITHOUT_PERMISSION ? await nameOnOldAndroid(given) : given;
  const copy = new File(Paths.cache, 'outgoing', name);
  writeFile(copy, content);
  try {
    const path = pathOf(copy.uri);
    const target = { name, parentFolder: '', mimeType: type };
    return { address: await BlobUtil.MediaCollection.copyToMediaStore(target, 'Download', path), name, type };
  } finally {
    copy.delete();
  }
}

export const files: Files = {
  caches: folder(() => Paths.cache),
  documents: folder(() => Paths.document),
  read: (address) => new File(address).bytes(),
  download,
  async saveToDownloads(given, content, type) {
    const name = lastPart(given);
    if (isAndroid) return intoAndroidDownloads(name, content, type);
    const free = freeName(name, (candidate) => new File(Paths.document, candidate).exists);
    return { address: writeFile(new File(Paths.document, free), content), name: free, type };
  },
  async open({ address, type }) {
    if (isAndroid) await BlobUtil.android.actionViewIntent(pathOf(address), type);
    else await Sharing.shareAsync(address, { mimeType: type });
  },
};
