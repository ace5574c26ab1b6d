import { type RouteName, RouteNames } from '@/names/routes';
import { activeNavigators } from './container';
import { isHalfFilled, noteFinished } from './halfFilled';
import { PLACES, rootNavigation } from './rootNavigation';
import type { Navigation, ParamArgs } from './types';

/**
 * How many screens a walk of several has put up, the caller's among them: below lies whatever the user was at before,
 * perhaps a half-filled form.
 */
export function countFlowScreens(navigation: Pick<Navigation, 'below'>, steps: readonly RouteName[]): number {
  const isStep = (name: RouteName | undefined) => name !== undefined && steps.includes(name);
  let count = 1;
  while (isStep(navigation.below(count))) count += 1;
  return count;
}

/** What is typed there is a question that has had its answer. */
const ASKED_ONLY: readonly string[] = [
  RouteNames.MAIN_ROUTE,
  RouteNames.SEARCH_ROUTE,
  RouteNames.NEW_FUND_ROUTE,
  RouteNames.HELP_AND_SUPPORT_ROUTE,
];

/** Whether going back to this place closes a form that the user has begun. */
function closesHalfFilled(place: RouteName): boolean {
  const routes = activeNavigators()[0]?.routes ?? [];
  const open = routes.findLastIndex(({ name }) => name === place);
  return open >= 0 && routes.slice(open).some(({ key, name }) => isHalfFilled(key) && !ASKED_ONLY.includes(name));
}

/** For the end of a walk whose steps stay open below it: they are no half-filled forms any more. */
export function noteFlowEnded(steps: readonly RouteName[]): void {
  const names: readonly string[] = steps;
  const below = [...(activeNavigators()[0]?.routes ?? [])].reverse().slice(1);
  for (const { key, name } of below) {
    if (!names.includes(name)) return;
    noteFinished(key);
  }
}

/** From a toast, which outlives its screen: whoever has gone there by themselves stays at the form that they have. */
export function openFromToast<R extends RouteName>(name: R, ...params: ParamArgs<R>): void {
  if (rootNavigation.current()?.name !== name) rootNavigation.push(name, ...params);
}

/** What the parts of either portfolio's main screen show, as a screen above whatever lies open. */
const PARTS: Record<string, RouteName> = {
  ORDERS: RouteNames.VIRTUAL_PORTFOLIO_ORDERS_ROUTE,
  Orders: RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS,
  SIPs: RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS,
  Investments: RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
};

/**
 * Leaves a walk: closes its screens, the caller's among them, and goes on from whatever lies below. Home, and
 * the practice portfolio, may close all of that: whoever has left something half-filled there is back at it instead,
 * with the part that they asked for above it.
 */
export function leaveFlow<R extends RouteName>(
  navigation: Pick<Navigation, 'below' | 'isFocused' | 'pop'>,
  steps: readonly RouteName[],
  name: R,
  ...params: ParamArgs<R>
): void {
  if (!navigation.isFocused()) return;
  navigation.pop(countFlowScreens(navigation, steps));
  if (!PLACES.includes(name) || !closesHalfFilled(name)) {
    rootNavigation.navigate(name, ...params);
    return;
  }
  const [asked] = params as [{ path?: string; redirectRoute?: string }?];
  const part = PARTS[asked?.path ?? asked?.redirectRoute ?? ''];
  if (part) rootNavigation.push(part);
}
