// Phones: every value sealed with AES-GCM in one file; the key rests in the system's secure store.
import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';
import { memoryStore } from './memoryStore';
import { parseRecord } from './parseRecord';
import type { SealedFile, TextStore } from './types';

const KEY_NAME = 'store.key';

async function storeKey(): Promise<AESEncryptionKey> {
  const stored = await SecureStore.getItemAsync(KEY_NAME);
  if (stored) return AESEncryptionKey.import(stored, 'base64');
  const key = await AESEncryptionKey.generate();
  await SecureStore.setItemAsync(KEY_NAME, await key.encoded('base64'));
  return key;
}

let keyOnce: Promise<AESEncryptionKey> | undefined;
function key(): Promise<AESEncryptionKey> {
  keyOnce ??= storeKey().catch((error) => {
    keyOnce = undefined;
    throw error;
  });
  return keyOnce;
}

/** One sealed text in a file of the app's own documents folder. A file that cannot be opened counts as absent. */
export function sealedFile(name: string): SealedFile {
  const file = () => new File(Paths.document, name);
  return {
    async read(): Promise<string | null> {
      const source = file();
      if (!source.exists) return null;
      try {
        const sealed = AESSealedData.fromCombined(await source.bytes());
        const opened = await aesDecryptAsync(sealed, await key());
        return new TextDecoder().decode(opened);
      } catch (error) {
        console.warn(`${name} could not be opened and counts as empty`, error);
        return null;
      }
    },
    async write(text: string): Promise<void> {
      const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await key());
      const next = new File(Paths.document, `${name}.next`);
      next.create({ overwrite: true });
      next.write((await sealed.combined()) as Uint8Array);
      await next.move(file(), { overwrite: true });
    },
    async erase(): Promise<void> {
      const target = file();
      if (target.exists) target.delete();
    },
  };
}

const values = sealedFile('store');

export const store: TextStore = memoryStore({
  load: async () => parseRecord(await values.read()),
  save: (record) => values.write(JSON.stringify(record)),
  erase: values.erase,
});
