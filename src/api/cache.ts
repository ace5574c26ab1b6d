import { InMemoryCache, type NormalizedCacheObject } from '@apollo/client';
import { sealedFile } from '@/platform/store';
import type { SealedFile } from '@/platform/store/types';

/** Tells of every change, so that a snapshot can follow it. */
class ObservedCache extends InMemoryCache {
  onChange?: () => void;

  protected override broadcastWatches(options?: never): void {
    super.broadcastWatches(options);
    this.onChange?.();
  }
}

/**
 * Writing a record keeps the fields that the write does not name: many screens read parts of one record, and the
 * client would otherwise drop the rest. Lists are replaced.
 */
export const createCache = () =>
  new ObservedCache({
    possibleTypes: { AnyObject: ['.+'] },
    typePolicies: { AnyObject: { merge: true } },
  });

const DELAY_MS = 1000;

/** Keeps one encrypted snapshot of the cache. There is one persistor for the life of the process. */
export function createPersistor(cache: ObservedCache, file: SealedFile) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let paused = false;

  const write = async () => {
    timer = undefined;
    // Holds the variables of the last mutations, passwords among them.
    const { ROOT_MUTATION: _mutations, ...snapshot } = cache.extract();
    await file.write(JSON.stringify(snapshot)).catch(console.warn);
  };

  const restore = async () => {
    try {
      const snapshot = await file.read();
      if (snapshot) cache.restore(JSON.parse(snapshot) as NormalizedCacheObject);
    } catch (error) {
      console.warn('The stored cache could not be read; the app starts with an empty one.', error);
    }
    cache.onChange = () => {
      if (!paused) timer ??= setTimeout(write, DELAY_MS);
    };
  };

  return {
    restore,
    /** Writes what is waiting at once, as when the app goes to the background. */
    flush: async () => {
      if (timer === undefined) return;
      clearTimeout(timer);
      await write();
    },
    pause: () => {
      paused = true;
      clearTimeout(timer);
      timer = undefined;
    },
    purge: () => file.erase(),
    resume: () => {
      paused = false;
    },
  };
}

export const cache = createCache();
export const cachePersistor = createPersistor(cache, sealedFile('cache'));
