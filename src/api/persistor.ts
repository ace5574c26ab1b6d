import type { NormalizedCacheObject } from '@apollo/client';
import { afterInteractions } from '@/platform/interactions';
import { sealedFile } from '@/platform/store';
import type { SealedFile } from '@/platform/store/types';
import { cache, cacheVersion, clientOnly, type ObservedCache } from './cache';
import { DOING_QUERIES } from './rootFields';

/** Sealing a large cache costs a frame or two: no row of swipes is held up by it. */
const REST_MS = 3000;

/** All but what the last mutations and the queries about codes were sent with: passwords, codes, tokens. */
function snapshotOf(source: ObservedCache): string {
  const { ROOT_MUTATION: _mutations, ROOT_QUERY: answers = {}, ...records } = source.extract();
  const kept = Object.entries(answers).filter(([field]) => !DOING_QUERIES.has(field.replace(/\W.*/s, '')));
  return JSON.stringify({ version: cacheVersion, ...records, ROOT_QUERY: Object.fromEntries(kept) });
}

/** After an update with other rules the server is asked anew; what the device alone knows, such as a KYC begun, stays. */
function recordsIn(snapshot: string): NormalizedCacheObject {
  const { version, ...records } = JSON.parse(snapshot);
  if (version === cacheVersion) return records;
  const own = Object.entries(records.ROOT_QUERY ?? {}).filter(([field]) => field in clientOnly);
  return { ROOT_QUERY: Object.fromEntries(own) } as NormalizedCacheObject;
}

/** Keeps one encrypted snapshot of the cache. There is one persistor for the life of the process. */
export function createPersistor(source: ObservedCache, file: SealedFile) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let paused = false;
  let last: Promise<void> = Promise.resolve();

  /** File work runs in order: an erased snapshot must not come back from a write that was under way. */
  const enqueue = (step: () => Promise<void>): Promise<void> => {
    last = last.then(step, step);
    return last;
  };

  const cancel = () => {
    clearTimeout(timer);
    timer = undefined;
  };

  const write = (): Promise<void> => {
    cancel();
    return enqueue(async () => {
      if (!paused) await file.write(snapshotOf(source)).catch(console.warn);
    });
  };

  return {
    async restore(): Promise<void> {
      try {
        const snapshot = await file.read();
        if (snapshot) source.restore(recordsIn(snapshot));
      } catch (error) {
        console.warn('The stored cache could not be read; the app starts with an empty one.', error);
      }
      source.onChange = () => {
        if (paused) return;
        cancel();
        const due = setTimeout(async () => {
          await afterInteractions();
          if (timer === due) await write();
        }, REST_MS);
        timer = due;
      };
    },
    /** Writes what is waiting at once, as when the app goes to the background. */
    async flush(): Promise<void> {
      if (timer !== undefined) await write();
    },
    pause() {
      paused = true;
      cancel();
    },
    purge: () => enqueue(() => file.erase()),
    resume() {
      paused = false;
    },
  };
}

export const cachePersistor = createPersistor(cache, sealedFile('cache'));

/** For what the user has just given and only this device knows: the app may end before the cache comes to rest. */
export const keepAtOnce = () => void cachePersistor.flush().catch(console.debug);
