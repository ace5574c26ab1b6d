import { files } from '@/platform/files';
import { asFileName } from '@/platform/files/fileNames';
import { pickedCopies } from '@/platform/pickers/copies';
import type { PickedFile } from '@/platform/pickers/types';

const FOLDER = 'picked';

/** A picked file that the app has made its own. Store it as it is: after a restart `addressOf` finds the file again. */
export interface KeptFile {
  path: string;
  fileName: string;
  fileType: string;
  /** Bytes. */
  size: number;
}

/** The address that a picker gives dies with the page, and a phone may empty the folder behind it. */
export const keptFiles = {
  /** At once after picking. Whoever puts another file in its place removes the earlier one. */
  async keep(picked: PickedFile): Promise<KeptFile> {
    const { fileName, fileType, uri } = picked;
    const own = `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;
    const path = `${FOLDER}/${own}-${asFileName(fileName)}`;
    const size = await files.documents.copyIn(uri, path);
    await pickedCopies.remove(picked).catch(console.debug);
    return { path, fileName, fileType, size };
  },

  /** For pictures and uploads. Null when the file is gone. */
  addressOf: (path: string): Promise<string | null> => files.documents.addressOf(path),

  remove: (path: string): Promise<void> => files.documents.remove(path),

  /** Papers of one user are nothing for the next. */
  async clear(): Promise<void> {
    const names = await files.documents.list(FOLDER);
    await Promise.all([...names.map((name) => files.documents.remove(`${FOLDER}/${name}`)), pickedCopies.clear()]);
  },
};
