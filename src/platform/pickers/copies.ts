import { files } from '@/platform/files';
import type { PickedFile } from './types';

/** The cache folders in which the phone's pickers put a copy of each picked file. Only this code empties them. */
const FOLDERS = ['DocumentPicker', 'ImagePicker'];

/** The cache folder with pictures that were shared with other apps. These may read them until the session ends. */
const SHARED = 'Download';

export const pickedCopies = {
  /** Call it once a picked file is stored, sent or replaced. The user's own file stays. */
  async remove({ uri }: Pick<PickedFile, 'uri'>): Promise<void> {
    const [folder = '', name] = uri.split('/').slice(-2);
    if (name && FOLDERS.includes(folder)) await files.caches.remove(`${folder}/${name}`);
  },
  async clear(): Promise<void> {
    for (const folder of [...FOLDERS, SHARED]) {
      for (const name of await files.caches.list(folder)) await files.caches.remove(`${folder}/${name}`);
    }
  },
};
