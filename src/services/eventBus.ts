export interface EventBus<T> {
  notifyChanged(payload: T): void;
  /** Returns the function that ends the subscription. */
  onChanged(listener: (payload: T) => void): () => void;
}

/** Delivers to those subscribed at the moment of publishing; a bus has no memory. */
export function createEventBus<T>(): EventBus<T> {
  const listeners = new Set<(payload: T) => void>();
  return {
    notifyChanged(payload) {
      for (const listener of [...listeners]) {
        if (listeners.has(listener)) listener(payload);
      }
    },
    onChanged(listener) {
      const own = (payload: T) => listener(payload);
      listeners.add(own);
      return () => {
        listeners.delete(own);
      };
    },
  };
}
