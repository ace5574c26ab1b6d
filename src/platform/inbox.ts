/**
 * Keeps items until there is a listener, and delivers each item once. A link or a tapped notification may open the app
 * long before the screen that handles it is there. `start` runs before the first listener gets an item.
 */
export function createInbox<T>(start?: () => void) {
  const waiting: T[] = [];
  const listeners = new Set<(item: T) => void>();
  let started = false;

  return {
    deliver(item: T): void {
      if (listeners.size === 0) waiting.push(item);
      for (const listener of [...listeners]) listener(item);
    },
    /** Returns a function that ends the subscription. */
    listen(listener: (item: T) => void): () => void {
      if (!started) {
        started = true;
        start?.();
      }
      listeners.add(listener);
      for (const item of waiting.splice(0)) listener(item);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
