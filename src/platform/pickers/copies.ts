import { files } from '@/platform/files';
import type { PickedFile } from './types';

/** Where the phone's pickers put a copy of whatever is picked. Nobody else empties these folders of the cache. */
const FOLDERS = ['DocumentPicker', 'ImagePicker'];

/** Where pictures lie that were handed to other apps, which may read them for as long as the session lasts. */
const SHARED = 'Download';

export const pickedCopies = {
  /** Once a picked file is kept, sent or replaced. The user's own file stays. */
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
