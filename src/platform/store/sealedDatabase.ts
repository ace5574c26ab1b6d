// In a browser the values are in IndexedDB, encrypted with AES-GCM. Their key is there, too, but no script can read it
// out.
import { deviceControl } from '@/platform/control';
import { sealingKey } from './sealingKey';
import type { SealedFile } from './types';

const DATABASE = 'vontra';
const KEYS = 'keys';
const VALUES = 'values';

function asPromise<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function open(): Promise<IDBDatabase> {
  const request = indexedDB.open(DATABASE, 1);
  request.onupgradeneeded = () => {
    request.result.createObjectStore(KEYS);
    request.result.createObjectStore(VALUES);
  };
  const database = await asPromise(request);
  // If the sandbox provides the stored values of a user, nothing of the previous one may be left.
  const isGiven = Boolean((await deviceControl.ready)?.stored);
  if (isGiven) await asPromise(database.transaction(VALUES, 'readwrite').objectStore(VALUES).clear());
  return database;
}

let opened: Promise<IDBDatabase> | undefined;
function database(): Promise<IDBDatabase> {
  opened ??= open().catch((error) => {
    opened = undefined;
    throw error;
  });
  return opened;
}

async function storedKey(keys: IDBObjectStore): Promise<CryptoKey | null> {
  const stored: unknown = await asPromise(keys.get('store'));
  return stored instanceof CryptoKey ? stored : null;
}

const key = sealingKey({
  read: async () => storedKey((await database()).transaction(KEYS).objectStore(KEYS)),
  async make() {
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    const keys = (await database()).transaction(KEYS, 'readwrite').objectStore(KEYS);
    // Two tabs may start at once: the first key stays.
    const first = await storedKey(keys);
    if (!first) await asPromise(keys.put(fresh, 'store'));
    return first ?? fresh;
  },
});

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

async function values(mode: IDBTransactionMode): Promise<IDBObjectStore> {
  return (await database()).transaction(VALUES, mode).objectStore(VALUES);
}

/** Encrypted bytes of any size, by name. Bytes that cannot be decrypted count as missing. */
export const sealedDatabase = {
  async read(name: string): Promise<Uint8Array | null> {
    const sealed: Sealed | undefined = await asPromise((await values('readonly')).get(name));
    if (!sealed) return null;
    try {
      const { iv, data } = sealed;
      const decryptionKey = await key.forDecryption();
      return decryptionKey && new Uint8Array(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, decryptionKey, data));
    } catch (error) {
      console.warn(`${name} could not be opened and counts as empty`, error);
      return null;
    }
  },
  async write(name: string, bytes: Uint8Array): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await key.forEncryption(), bytes as BufferSource);
    const sealed: Sealed = { iv, data };
    await asPromise((await values('readwrite')).put(sealed, name));
  },
  async erase(name: string): Promise<void> {
    await asPromise((await values('readwrite')).delete(name));
  },
  async names(): Promise<string[]> {
    return (await asPromise((await values('readonly')).getAllKeys())).map(String);
  },
};

export function sealedFile(name: string): SealedFile {
  return {
    async read() {
      const bytes = await sealedDatabase.read(name);
      return bytes && new TextDecoder().decode(bytes);
    },
    write: (text) => sealedDatabase.write(name, new TextEncoder().encode(text)),
    erase: () => sealedDatabase.erase(name),
  };
}
