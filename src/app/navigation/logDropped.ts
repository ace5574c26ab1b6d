import type { RouteName } from '@/names/routes';

/** Logs in development that a navigation call was ignored, since its screen was not the visible one. */
export function logDropped(screen: RouteName, step: string, state: 'closed' | 'covered' | 'left meanwhile'): void {
  if (__DEV__) console.debug(`${screen} is ${state}, so this step is dropped: ${step}`);
}
