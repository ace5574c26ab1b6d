import { whenSessionEnds } from './sessionSpan';
import { removeItem, retrieveData, storeData } from './storage';

/** A stored text with a copy in memory: the store is read once. */
export function storedValue(key: string) {
  let copy: Promise<string | null> | undefined;
  const forget = () => {
    copy = undefined;
  };
  whenSessionEnds(forget);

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
