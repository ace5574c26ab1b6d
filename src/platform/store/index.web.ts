import { AUTH_KEY } from '@/names/storageKeys';
import { deviceControl } from '@/platform/control';
import { memoryStore } from './memoryStore';
import { parseStored } from './parseStored';
import { sealedFile } from './sealedDatabase';
import type { TextStore } from './types';

export { sealedFile };

const values = sealedFile('store');

/** All windows of a browser share one session: when the user signs in or out in one, the others reload. */
const otherWindows = new BroadcastChannel('session');
otherWindows.onmessage = () => window.location.reload();

let session: string | undefined;

async function write(record: Record<string, string>): Promise<void> {
  await values.write(JSON.stringify(record));
  if (record[AUTH_KEY] === session) return;
  session = record[AUTH_KEY];
  otherWindows.postMessage('changed');
}

export const store: TextStore = memoryStore({
  async load() {
    const kept = parseStored<Record<string, string>>(await values.read(), {});
    session = kept[AUTH_KEY];
    const given = (await deviceControl.ready)?.stored;
    if (!given) return kept;
    // The sandbox can provide the stored values, so that a test or a developer starts as a certain user.
    await write(given);
    return given;
  },
  save: write,
  erase: values.erase,
});
