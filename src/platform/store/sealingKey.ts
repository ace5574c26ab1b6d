interface KeyStorage<Key> {
  /** Null if there is no key. */
  read(): Promise<Key | null>;
  /** Creates a key and stores it, replacing any other. */
  make(): Promise<Key>;
}

/** Phones sometimes fail to read an existing key, but succeed at the next attempt. */
const retryTwice = <Key>(read: () => Promise<Key>) => read().catch(read).catch(read);

/**
 * The encryption key of this device. A key that is damaged or cannot be read counts as missing: old values are then
 * lost, but the next write creates a new key, so that the app always has a working store.
 */
export function sealingKey<Key>({ read, make }: KeyStorage<Key>) {
  let loadedKey: Promise<Key | null> | undefined;
  let making: Promise<Key> | undefined;

  const forDecryption = (): Promise<Key | null> => {
    loadedKey ??= retryTwice(read)
      .catch((error) => {
        console.warn('The key of the store could not be read.', error);
        return null;
      })
      .then((key) => {
        if (!key) loadedKey = undefined;
        return key;
      });
    return loadedKey;
  };

  const forEncryption = (): Promise<Key> => {
    making ??= forDecryption()
      .then((key) => key ?? make())
      .then((key) => {
        loadedKey = Promise.resolve(key);
        return key;
      })
      .finally(() => {
        making = undefined;
      });
    return making;
  };

  return { forDecryption, forEncryption };
}
