import { containerRef } from './container';
import { rootNavigation } from './rootNavigation';
import { isTypedIn, noteTypedIn } from './typedIn';

const currentKey = () => rootNavigation.current()?.key ?? '';

export function noteTyping(): void {
  noteTypedIn(currentKey());
}

/** For a question that comes up by itself: waits until it would lie over nothing half-filled. */
export function atLeisure(): Promise<void> {
  if (!isTypedIn(currentKey())) return Promise.resolve();
  return new Promise((resolve) => {
    const stopWaiting = containerRef.addListener('state', () => {
      if (isTypedIn(currentKey())) return;
      stopWaiting();
      resolve();
    });
  });
}
