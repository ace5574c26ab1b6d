import { files } from '@/platform/files';
import { asFileName } from '@/platform/files/fileNames';
import { pickedCopies } from '@/platform/pickers/copies';
import type { PickedFile } from '@/platform/pickers/types';

const FOLDER = 'picked';

/**
 * A picked file that was copied into the app's own folder. Store this record: after a restart `addressOf` finds the
 * file by its path.
 */
export interface KeptFile {
  path: string;
  fileName: string;
  fileType: string;
  /** Bytes. */
  size: number;
}

/**
 * Copies of picked files. The address from a picker can't be stored: in a browser it is valid until the page reloads,
 * and a phone may delete the file behind it.
 */
export const keptFiles = {
  /** Call it right after picking. A caller that replaces a file removes the earlier one with `remove`. */
  async keep(picked: PickedFile): Promise<KeptFile> {
    const { fileName, fileType, uri } = picked;
    const id = `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;
    const path = `${FOLDER}/${id}-${asFileName(fileName)}`;
    const size = await files.documents.copyIn(uri, path);
    await pickedCopies.remove(picked).catch(console.debug);
    return { path, fileName, fileType, size };
  },

  /** For pictures and uploads. Null when the file is gone. */
  addressOf: (path: string): Promise<string | null> => files.documents.addressOf(path),

  remove: (path: string): Promise<void> => files.documents.remove(path),

  /** Part of signing out: the next user must not get these files. */
  async clear(): Promise<void> {
    const names = await files.documents.list(FOLDER);
    await Promise.all([...names.map((name) => files.documents.remove(`${FOLDER}/${name}`)), pickedCopies.clear()]);
  },
};
