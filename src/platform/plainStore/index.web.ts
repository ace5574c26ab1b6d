import { memoryStore } from '@/platform/store/memoryStore';
import { parseRecord } from '@/platform/store/parseRecord';

const NAME = 'plain-store';

/** Texts that are no secret, readable without the device's key. Personal data belongs in the encrypted store. */
export const plainStore = memoryStore({
  load: async () => parseRecord(localStorage.getItem(NAME)),
  save: async (record) => localStorage.setItem(NAME, JSON.stringify(record)),
});
