import { deviceControl } from '@/platform/control';
import { memoryStore } from './memoryStore';
import { parseRecord } from './parseRecord';
import { sealedFile } from './sealedDatabase';
import type { TextStore } from './types';

export { sealedFile };

const values = sealedFile('store');

export const store: TextStore = memoryStore({
  async load() {
    const kept = parseRecord(await values.read());
    const given = (await deviceControl.ready)?.stored;
    if (!given) return kept;
    // A test or a developer starts as somebody: what the sandbox gives takes the place of what was kept.
    await values.write(JSON.stringify(given));
    return given;
  },
  save: (record) => values.write(JSON.stringify(record)),
  erase: values.erase,
});
