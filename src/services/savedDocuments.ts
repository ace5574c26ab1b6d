import { files } from '@/platform/files';
import type { SavedFile } from '@/platform/files/types';
import { downloadWithSession } from './ownRequest';
import { whileSessionLasts } from './sessionSpan';

/** A shorter answer is an excuse, not a document. */
const SHORTEST_DOCUMENT = 500;

/** The document behind an address; fails when the server answers with anything else. */
async function fetchDocument(address: string): Promise<Uint8Array> {
  const { status, bytes } = await downloadWithSession(address);
  if (status >= 300 || bytes.length <= SHORTEST_DOCUMENT) throw new Error(`No document came, but ${status}`);
  return bytes;
}

/** Saves what the app has already, as `saveDocument` does. */
export const saveBytes = (...file: Parameters<typeof files.saveToDownloads>): Promise<SavedFile> =>
  whileSessionLasts(files.saveToDownloads(...file));

/**
 * Saves a document where the user finds it. Fails with `SavingRefused` where the phone wants a permission that the user
 * does not give, and with another error in every other case: only the first may be told as a missing permission.
 */
export async function saveDocument(address: string, name: string, type: string): Promise<SavedFile> {
  return saveBytes(name, await fetchDocument(address), type);
}

/** False when the phone has no app for it. */
export const openDocument = (file: SavedFile): Promise<boolean> =>
  files.open(file).then(
    () => true,
    () => false,
  );
