import type { LinkParameters } from './types';

/** Keeps links until somebody listens, and hands each one over once. The service is asked at the first listener. */
export function createLinkInbox(start: (deliver: (parameters: LinkParameters) => void) => void) {
  const waiting: LinkParameters[] = [];
  const listeners = new Set<(parameters: LinkParameters) => void>();
  let started = false;

  const deliver = (parameters: LinkParameters) => {
    if (listeners.size === 0) waiting.push(parameters);
    for (const listener of [...listeners]) listener(parameters);
  };

  return {
    deliver,
    onLink(listener: (parameters: LinkParameters) => void) {
      listeners.add(listener);
      if (!started) {
        started = true;
        start(deliver);
      }
      for (const parameters of waiting.splice(0)) listener(parameters);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
