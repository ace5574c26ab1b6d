import { activeNavigators, containerRef } from './container';
import { rootNavigation } from './rootNavigation';
import { isTypedIn, noteTypedIn } from './typedIn';

export const currentKey = () => rootNavigation.current()?.key ?? '';

export function noteTyping(): void {
  noteTypedIn(currentKey());
}

export const isOpen = (key: string) =>
  activeNavigators().some(({ routes }) => routes.some((route) => route.key === key));

/** Whether a restart of the app would take nothing from the user: no screen lies above the first one, nothing is half-filled. */
export function isAtRest(): boolean {
  return activeNavigators().every(({ type, index }) => type !== 'stack' || index === 0) && !isTypedIn(currentKey());
}

/**
 * For a question that comes up by itself: waits until it would lie over nothing half-filled. Whoever looks something up
 * on another screen meanwhile comes back to the form.
 */
export function atLeisure(): Promise<void> {
  const form = currentKey();
  if (!isTypedIn(form)) return Promise.resolve();
  return new Promise((resolve) => {
    const stopWaiting = containerRef.addListener('state', () => {
      if (isOpen(form) || isTypedIn(currentKey())) return;
      stopWaiting();
      resolve();
    });
  });
}
