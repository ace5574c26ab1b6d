import { removeItem, retrieveData, storeData } from './storage';

type Reset = () => unknown;

const resets = new Set<Reset>();

/**
 * Registers what must be forgotten or ended when the user signs out, so that the next one starts afresh. A module
 * that may not be loaded by then is registered by one that is, and imported by the reset itself.
 */
export function onSignOut(reset: Reset): void {
  resets.add(reset);
}

/** Part of signing out, once the store is empty. A reset that fails does not keep the others from running. */
export async function resetOnSignOut(): Promise<void> {
  const ends = [...resets].map(async (reset) => reset());
  for (const end of await Promise.allSettled(ends)) {
    if (end.status === 'rejected') console.warn('Signing out', end.reason);
  }
}

/** A stored text with a copy in memory: the store is read once. */
export function storedValue(key: string) {
  let copy: Promise<string | null> | undefined;
  const forget = () => {
    copy = undefined;
  };
  onSignOut(forget);

  return {
    read(): Promise<string | null> {
      const reading = copy ?? retrieveData(key);
      copy = reading;
      reading.catch(() => {
        if (copy === reading) forget();
      });
      return reading;
    },
    async write(value: string): Promise<void> {
      copy = Promise.resolve(value);
      await storeData(key, value);
    },
    /** Makes the next value out of the present one. Changes that come at once follow each other, so none is lost. */
    async change(next: (value: string | null) => string): Promise<void> {
      const changed = this.read().then(next);
      copy = changed;
      changed.catch(() => copy === changed && forget());
      await storeData(key, await changed);
    },
    async erase(): Promise<void> {
      forget();
      await removeItem(key);
    },
  };
}
