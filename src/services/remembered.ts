import { removeItem, retrieveData, storeData } from './storage';

const resets = new Set<() => void>();

/** Registers what must be forgotten when the user signs out, so that the next one starts afresh. */
export function onForget(reset: () => void): void {
  resets.add(reset);
}

/** Part of signing out, once the store is empty. */
export function forgetRemembered(): void {
  for (const reset of resets) reset();
}

/** A stored text with a copy in memory: the store is read once. */
export function remembered(key: string) {
  let copy: Promise<string | null> | undefined;
  const forget = () => {
    copy = undefined;
  };
  onForget(forget);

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
    async erase(): Promise<void> {
      forget();
      await removeItem(key);
    },
  };
}
