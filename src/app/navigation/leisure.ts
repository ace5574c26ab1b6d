import { containerRef } from './container';
import { rootNavigation } from './rootNavigation';

/** The screens in which the user has typed something, by their keys. */
const typedIn = new Set<string>();

const currentKey = () => rootNavigation.current()?.key ?? '';

export function noteTyping(): void {
  typedIn.add(currentKey());
}

/** For a question that comes up by itself: waits until it would lie over nothing half-filled. */
export function atLeisure(): Promise<void> {
  if (!typedIn.has(currentKey())) return Promise.resolve();
  return new Promise((resolve) => {
    const stopWaiting = containerRef.addListener('state', () => {
      if (typedIn.has(currentKey())) return;
      stopWaiting();
      resolve();
    });
  });
}
