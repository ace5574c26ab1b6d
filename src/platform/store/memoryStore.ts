import type { TextStore } from './types';

/** When to try a failed write again: the user may have freed some space. */
const RETRY_MS = 30_000;

interface Backing {
  load(): Promise<Record<string, string>>;
  save(record: Record<string, string>): Promise<void>;
  erase(): Promise<void>;
}

/**
 * A text store that reads its values once, and writes all of them after each change. Changes during a write are
 * combined in the next one, and each caller waits for the write that contains its change. On a full device the app
 * still works: changes are kept in memory, and written as soon as there is room.
 */
export function memoryStore(backing: Backing): TextStore {
  let loaded: Promise<Map<string, string>> | undefined;
  let loadedValues: Map<string, string> | undefined;
  let writing: Promise<void> = Promise.resolve();
  let nextWrite: Promise<void> | undefined;
  let nextRetry: ReturnType<typeof setTimeout> | undefined;

  const values = () => {
    loaded ??= backing.load().then(
      (record) => {
        loadedValues = new Map(Object.entries(record));
        return loadedValues;
      },
      (error) => {
        loaded = undefined;
        throw error;
      },
    );
    return loaded;
  };

  const save = () => {
    nextWrite ??= writing
      .catch(() => undefined)
      .then(async () => {
        nextWrite = undefined;
        await backing.save(Object.fromEntries(await values()));
      });
    writing = nextWrite;
    return nextWrite;
  };

  const saveIfItFits = (): Promise<boolean> =>
    save().then(
      () => true,
      (error) => {
        console.warn('The device keeps nothing new', error);
        clearTimeout(nextRetry);
        nextRetry = setTimeout(saveIfItFits, RETRY_MS);
        return false;
      },
    );

  const erase = () => {
    writing = writing.catch(() => undefined).then(backing.erase);
    return writing;
  };

  return {
    get: async (name) => (await values()).get(name) ?? null,
    peek: (name) => loadedValues && (loadedValues.get(name) ?? null),
    getMany: async (names) => {
      const all = await values();
      return names.map((name) => all.get(name) ?? null);
    },
    set: async (name, value) => {
      (await values()).set(name, value);
      return saveIfItFits();
    },
    remove: async (name) => {
      if ((await values()).delete(name)) await saveIfItFits();
    },
    eraseExcept: async (names) => {
      const all = await values();
      for (const name of [...all.keys()]) if (!names.includes(name)) all.delete(name);
      // If the device cannot write, as when it is full, the old values must still go: the whole store is erased, and
      // the remaining values are written again.
      await save().catch(async () => {
        await erase();
        await saveIfItFits();
      });
    },
  };
}
