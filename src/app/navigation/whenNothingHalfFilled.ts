import { activeNavigators, containerRef } from './container';
import { isHalfFilled, noteHalfFilled } from './halfFilled';
import { rootNavigation } from './rootNavigation';

export const currentScreenKey = () => rootNavigation.current()?.key ?? '';

export function noteTyping(): void {
  noteHalfFilled(currentScreenKey());
}

export const isScreenOpen = (key: string) =>
  activeNavigators().some(({ routes }) => routes.some((route) => route.key === key));

/** Whether a restart of the app would take nothing from the user: no screen lies above the first one, nothing is half-filled. */
export function mayRestart(): boolean {
  return (
    activeNavigators().every(({ type, index }) => type !== 'stack' || index === 0) && !isHalfFilled(currentScreenKey())
  );
}

/**
 * For a question that comes up by itself: waits until it would lie over nothing half-filled. Whoever looks something up
 * on another screen meanwhile comes back to the form.
 */
export function whenNothingHalfFilled(): Promise<void> {
  const form = currentScreenKey();
  if (!isHalfFilled(form)) return Promise.resolve();
  return new Promise((resolve) => {
    const stopWaiting = containerRef.addListener('state', () => {
      if (isScreenOpen(form) || isHalfFilled(currentScreenKey())) return;
      stopWaiting();
      resolve();
    });
  });
}
