interface KeyStorage<Key> {
  /** Null where there is no key. */
  read(): Promise<Key | null>;
  /** Makes a key and keeps it in the place of whatever was there. */
  make(): Promise<Key>;
}

/** Phones now and then fail once to give out a key that is there. */
const retryTwice = <Key>(read: () => Promise<Key>) => read().catch(read).catch(read);

/**
 * The one key of this device. A damaged key, or one that the device does not give out, counts as none: nothing can be
 * opened then, but the next thing to seal gets a new key, so that the app never ends up without a store.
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
