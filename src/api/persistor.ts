import type { NormalizedCacheObject } from '@apollo/client';
import { afterInteractions } from '@/platform/interactions';
import { sealedFile } from '@/platform/store';
import type { SealedFile } from '@/platform/store/types';
import { cache, cacheVersion, clientOnly, type ObservedCache } from './cache';
import { QUERIES_WITH_EFFECT } from './rootFields';

/** Encrypting a large cache drops a frame or two, so it waits until the cache has not changed for a while. */
const REST_MS = 3000;

/** The cache without mutations and queries about codes: their variables contain passwords, codes and tokens. */
function snapshotOf(source: ObservedCache): string {
  const { ROOT_MUTATION: _mutations, ROOT_QUERY: answers = {}, ...records } = source.extract();
  const kept = Object.entries(answers).filter(([field]) => !QUERIES_WITH_EFFECT.has(field.replace(/\W.*/s, '')));
  return JSON.stringify({ version: cacheVersion, ...records, ROOT_QUERY: Object.fromEntries(kept) });
}

/** If an update of the app has changed the cache's rules, only client-only records, such as a begun KYC, are kept. */
function recordsIn(snapshot: string): NormalizedCacheObject {
  const { version, ...records } = JSON.parse(snapshot);
  if (version === cacheVersion) return records;
  const own = Object.entries(records.ROOT_QUERY ?? {}).filter(([field]) => field in clientOnly);
  return { ROOT_QUERY: Object.fromEntries(own) } as NormalizedCacheObject;
}

/** Stores an encrypted snapshot of the cache. */
export function createPersistor(source: ObservedCache, file: SealedFile) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let paused = false;
  let last: Promise<void> = Promise.resolve();

  /** Runs file operations one after the other: a running write must not restore a snapshot that was erased. */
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
    /** Writes pending changes at once, for example when the app goes to the background. */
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

/** For client-only data that the user has just entered: the app may be ended before the next regular write. */
export const persistNow = () => void cachePersistor.flush().catch(console.debug);
