// On phones all values are in one file, encrypted with AES-GCM. The key is in the system's secure store.
import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';
import { memoryStore } from './memoryStore';
import { parseStored } from './parseStored';
import { sealingKey } from './sealingKey';
import type { SealedFile, TextStore } from './types';

const KEY_NAME = 'store.key';

const key = sealingKey({
  async read() {
    const stored = await SecureStore.getItemAsync(KEY_NAME);
    return stored ? AESEncryptionKey.import(stored, 'base64') : null;
  },
  async make() {
    const fresh = await AESEncryptionKey.generate();
    await SecureStore.setItemAsync(KEY_NAME, await fresh.encoded('base64'));
    return fresh;
  },
});

/** An encrypted text in a file of the app's documents folder. A file that cannot be decrypted counts as missing. */
export function sealedFile(name: string): SealedFile {
  const file = () => new File(Paths.document, name);
  const nextFile = () => new File(Paths.document, `${name}.next`);
  /**
   * The phone deletes the old file before it renames the new one, and the app may be ended in between. This completes
   * such a write.
   */
  const finishWriting = async () => {
    const next = nextFile();
    if (!file().exists && next.exists) await next.move(file());
  };
  return {
    async read(): Promise<string | null> {
      try {
        await finishWriting();
        const source = file();
        if (!source.exists) return null;
        const decryptionKey = await key.forDecryption();
        if (!decryptionKey) return null;
        const sealed = AESSealedData.fromCombined(await source.bytes());
        const opened = await aesDecryptAsync(sealed, decryptionKey);
        // Older Android versions add empty bytes to the decrypted text, as many as the encryption had added.
        const length = sealed.combinedSize - sealed.ivSize - sealed.tagSize;
        return new TextDecoder().decode(opened.subarray(0, length));
      } catch (error) {
        console.warn(`${name} could not be opened and counts as empty`, error);
        return null;
      }
    },
    async write(text: string): Promise<void> {
      const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await key.forEncryption());
      const next = nextFile();
      next.create({ overwrite: true });
      next.write((await sealed.combined()) as Uint8Array);
      await next.move(file(), { overwrite: true });
    },
    async erase(): Promise<void> {
      for (const target of [nextFile(), file()]) if (target.exists) target.delete();
    },
  };
}

const values = sealedFile('store');

export const store: TextStore = memoryStore({
  load: async () => parseStored(await values.read(), {}),
  save: (record) => values.write(JSON.stringify(record)),
  erase: values.erase,
});
