import { files } from '@/platform/files';
import type { SavedFile } from '@/platform/files/types';
import { downloadWithSession } from './ownRequest';
import { whileSessionLasts } from './sessionSpan';

/** A shorter response is an error message, not a document. */
const SHORTEST_DOCUMENT = 500;

/** Downloads a document; rejects if the server sends anything else. */
async function fetchDocument(address: string): Promise<Uint8Array> {
  const { status, bytes } = await downloadWithSession(address);
  if (status >= 300 || bytes.length <= SHORTEST_DOCUMENT) throw new Error(`No document came, but ${status}`);
  return bytes;
}

/** Like `saveDocument`, for a file that the app already has in memory. */
export const saveBytes = (...file: Parameters<typeof files.saveToDownloads>): Promise<SavedFile> =>
  whileSessionLasts(files.saveToDownloads(...file));

/**
 * Downloads a document into a folder that the user can open. Rejects with `SavingRefused` if the user denies the
 * permission that the phone requires, and with another error in every other case. Tell the user of a missing permission
 * only in the first case.
 */
export async function saveDocument(address: string, name: string, type: string): Promise<SavedFile> {
  return saveBytes(name, await fetchDocument(address), type);
}

/** Resolves with false if the phone has no app for this type of file. */
export const openDocument = (file: SavedFile): Promise<boolean> =>
  files.open(file).then(
    () => true,
    () => false,
  );
