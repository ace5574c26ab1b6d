import type { RouteName } from '@/names/routes';

/** Tells a developer why a step leads nowhere: its screen was no longer the one that the user sees. */
export function logDropped(screen: RouteName, step: string, state: 'closed' | 'covered' | 'left meanwhile'): void {
  if (__DEV__) console.debug(`${screen} is ${state}, so this step is dropped: ${step}`);
}
