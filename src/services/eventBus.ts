export interface EventBus<T> {
  notifyChanged(payload: T): void;
  /** Returns the function that ends the subscription. */
  onChanged(listener: (payload: T) => void): () => void;
}

/** Delivers an event only to its current subscribers; later subscribers do not get it. */
export function createEventBus<T>(): EventBus<T> {
  const listeners = new Set<(payload: T) => void>();
  return {
    notifyChanged(payload) {
      for (const listener of [...listeners]) {
        if (listeners.has(listener)) listener(payload);
      }
    },
    onChanged(listener) {
      // A new function for each subscription, so that one listener can subscribe twice.
      const subscription = (payload: T) => listener(payload);
      listeners.add(subscription);
      return () => {
        listeners.delete(subscription);
      };
    },
  };
}
