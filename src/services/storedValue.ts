import { removeItem, retrieveData, storeData } from './storage';

type Reset = () => unknown;

const resets = new Set<Reset>();

/**
 * Registers a function that resets a module when the user signs out, so that the next user starts without this user's
 * data. For a module that may not be loaded yet, register the reset in a module that is, and import the other one only
 * inside the reset.
 */
export function onSignOut(reset: Reset): void {
  resets.add(reset);
}

/** Runs all resets; part of signing out, after the store was emptied. If one fails, the others still run. */
export async function resetOnSignOut(): Promise<void> {
  const running = [...resets].map(async (reset) => reset());
  for (const result of await Promise.allSettled(running)) {
    if (result.status === 'rejected') console.warn('Signing out', result.reason);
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
    /** Computes the next value from the current one. Simultaneous changes wait for each other, so none is lost. */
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
