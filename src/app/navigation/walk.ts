import { type RouteName, RouteNames } from '@/names/routes';
import { activeNavigators } from './container';
import { rootNavigation } from './rootNavigation';
import { isTypedIn } from './typedIn';
import type { Navigation, ParamArgs } from './types';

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

const hasHalfFilled = () => activeNavigators()[0]?.routes.some(({ key }) => isTypedIn(key)) ?? false;

/** From a toast, which outlives its screen: whoever has gone there by themselves stays at the form that they have. */
export function openOffered<R extends RouteName>(name: R, ...params: ParamArgs<R>): void {
  if (rootNavigation.current()?.name !== name) rootNavigation.push(name, ...params);
}

/**
 * Leaves a walk: closes its screens, the caller's among them, and goes on from whatever lies below. Home would close all
 * of that: whoever has left something half-filled there is back at it instead.
 */
export function leaveWalk<R extends RouteName>(
  navigation: Pick<Navigation, 'below' | 'isFocused' | 'pop'>,
  steps: readonly RouteName[],
  name: R,
  ...params: ParamArgs<R>
): void {
  if (!navigation.isFocused()) return;
  navigation.pop(stepsOfWalk(navigation, steps));
  if (name !== RouteNames.MAIN_ROUTE || !hasHalfFilled()) rootNavigation.navigate(name, ...params);
}
