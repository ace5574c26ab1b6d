import { activeNavigators, containerRef } from './container';
import { isHalfFilled, noteHalfFilled } from './halfFilled';
import { rootNavigation } from './rootNavigation';

export const currentScreenKey = () => rootNavigation.current()?.key ?? '';

export function noteTyping(): void {
  noteHalfFilled(currentScreenKey());
}

export const isScreenOpen = (key: string) =>
  activeNavigators().some(({ routes }) => routes.some((route) => route.key === key));

/** Whether the user loses nothing if the app restarts: only the first screen is open, and no form was begun. */
export function mayRestart(): boolean {
  return (
    activeNavigators().every(({ type, index }) => type !== 'stack' || index === 0) && !isHalfFilled(currentScreenKey())
  );
}

/**
 * For a question that the app asks unprompted: waits until the half-filled form, if there is one, has closed. The user
 * may open other screens meanwhile, and comes back to the form.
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
