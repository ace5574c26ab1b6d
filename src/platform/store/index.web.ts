import { memoryStore } from './memoryStore';
import { sealedFile } from './sealedDatabase';
import type { TextStore } from './types';

export { sealedFile };

const values = sealedFile('store');

export const store: TextStore = memoryStore({
  load: async () => JSON.parse((await values.read()) ?? '{}') as Record<string, string>,
  save: (record) => values.write(JSON.stringify(record)),
});
