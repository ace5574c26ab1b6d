/**
 * Keeps what arrives until somebody listens, and hands each item over once: a link or a tapped notification may have
 * opened the app long before the screen that acts on it exists. `start` runs before the first listener is served.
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
    /** Returns the function that ends the subscription. */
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
