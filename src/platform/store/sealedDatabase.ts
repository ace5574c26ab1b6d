// Browser: values sealed with AES-GCM under a key that no script can read out, both in IndexedDB.

const DATABASE = 'vontra';
const KEYS = 'keys';
const VALUES = 'values';

function asPromise<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

let opened: Promise<IDBDatabase> | undefined;
function database(): Promise<IDBDatabase> {
  opened ??= new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore(KEYS);
      request.result.createObjectStore(VALUES);
    };
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
  return opened;
}

async function storeKey(): Promise<CryptoKey> {
  const db = await database();
  const stored = await asPromise(db.transaction(KEYS).objectStore(KEYS).get('store'));
  if (stored) return stored as CryptoKey;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Two tabs may start at once: the first key stays.
  const keys = db.transaction(KEYS, 'readwrite').objectStore(KEYS);
  await asPromise(keys.add(fresh, 'store')).catch(() => undefined);
  return (await asPromise(db.transaction(KEYS).objectStore(KEYS).get('store'))) as CryptoKey;
}

let keyOnce: Promise<CryptoKey> | undefined;
function key(): Promise<CryptoKey> {
  keyOnce ??= storeKey();
  return keyOnce;
}

/** One sealed text under a name. A text that cannot be opened counts as absent. */
export function sealedFile(name: string) {
  return {
    async read(): Promise<string | null> {
      const db = await database();
      const sealed = await asPromise(db.transaction(VALUES).objectStore(VALUES).get(name));
      if (!sealed) return null;
      try {
        const { iv, data } = sealed as { iv: BufferSource; data: BufferSource };
        return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await key(), data));
      } catch (error) {
        console.warn(`${name} could not be opened and counts as empty`, error);
        return null;
      }
    },
    async write(text: string): Promise<void> {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await key(), new TextEncoder().encode(text));
      const db = await database();
      await asPromise(db.transaction(VALUES, 'readwrite').objectStore(VALUES).put({ iv, data }, name));
    },
    async erase(): Promise<void> {
      const db = await database();
      await asPromise(db.transaction(VALUES, 'readwrite').objectStore(VALUES).delete(name));
    },
  };
}
