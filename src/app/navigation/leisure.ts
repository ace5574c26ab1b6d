import { activeNavigators, containerRef } from './container';
import { rootNavigation } from './rootNavigation';

/** The screens in which the user has typed something, by their keys. */
const typedIn = new Set<string>();

const currentKey = () => rootNavigation.current()?.key ?? '';

export function noteTyping(): void {
  typedIn.add(currentKey());
}

const isOpen = (key: string) => activeNavigators().some(({ routes }) => routes.some((route) => route.key === key));

/**
 * For a question that comes up by itself: waits until it would lie over nothing half-filled. Whoever looks something up
 * on another screen meanwhile comes back to the form.
 */
export function atLeisure(): Promise<void> {
  const form = currentKey();
  if (!typedIn.has(form)) return Promise.resolve();
  return new Promise((resolve) => {
    const stopWaiting = containerRef.addListener('state', () => {
      if (isOpen(form) || typedIn.has(currentKey())) return;
      stopWaiting();
      resolve();
    });
  });
}
