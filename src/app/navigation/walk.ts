import type { RouteName } from '@/names/routes';
import type { Navigation } from './types';

/**
 * How many screens a walk of several has put up, the caller's among them: below lies whatever the user was at before,
 * perhaps a half-filled form.
 */
export function stepsOfWalk(navigation: Pick<Navigation, 'below'>, steps: readonly RouteName[]): number {
  const isStep = (name: RouteName | undefined) => name !== undefined && steps.includes(name);
  let count = 1;
  while (isStep(navigation.below(count))) count += 1;
  return count;
}
