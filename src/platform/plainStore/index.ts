import { File, Paths } from 'expo-file-system';
import { memoryStore } from '@/platform/store/memoryStore';
import { parseRecord } from '@/platform/store/parseRecord';

const file = () => new File(Paths.document, 'plain-store.json');

/** Texts that are no secret, readable without the device's key. Personal data belongs in the encrypted store. */
export const plainStore = memoryStore({
  load: async () => parseRecord(file().exists ? await file().text() : null),
  async save(record) {
    const next = new File(Paths.document, 'plain-store.next');
    next.create({ overwrite: true });
    next.write(JSON.stringify(record));
    await next.move(file(), { overwrite: true });
  },
});
