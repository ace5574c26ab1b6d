import { type RouteName, RouteNames } from '@/names/routes';
import { lookup } from '@/services/lookup';
import { activeNavigators } from './container';
import { destination } from './destination';
import { isHalfFilled, noteFinished } from './halfFilled';
import { rootNavigation, SINGLE_SCREENS } from './rootNavigation';
import type { Navigation, ParamArgs } from './types';

/**
 * How many screens of a flow lie on top of the stack, the caller's included. Below them lies what the user did before,
 * perhaps a half-filled form.
 */
export function countFlowScreens(navigation: Pick<Navigation, 'below'>, steps: readonly RouteName[]): number {
  const isStep = (name: RouteName | undefined) => name !== undefined && steps.includes(name);
  let count = 1;
  while (isStep(navigation.below(count))) count += 1;
  return count;
}

/** Screens where the user only types searches, questions and amounts to calculate with: there is no form to lose. */
const SEARCH_SCREENS: readonly string[] = [
  RouteNames.MAIN_ROUTE,
  RouteNames.SEARCH_ROUTE,
  RouteNames.NEW_FUND_ROUTE,
  RouteNames.FUND_ROUTE,
  RouteNames.PACK_ROUTE,
  RouteNames.HELP_AND_SUPPORT_ROUTE,
];

/** Whether going back to this screen would close a half-filled form. */
function closesHalfFilled(place: RouteName): boolean {
  const routes = activeNavigators()[0]?.routes ?? [];
  const open = routes.findLastIndex(({ name }) => name === place);
  return open >= 0 && routes.slice(open).some(({ key, name }) => isHalfFilled(key) && !SEARCH_SCREENS.includes(name));
}

/** For the last screen of a flow whose other screens stay open below it: their forms count as finished. */
export function noteFlowEnded(steps: readonly RouteName[]): void {
  const names: readonly string[] = steps;
  const below = [...(activeNavigators()[0]?.routes ?? [])].reverse().slice(1);
  for (const { key, name } of below) {
    if (!names.includes(name)) return;
    noteFinished(key);
  }
}

/** For the button of a toast. The user may have opened the screen already, and keeps what was typed there. */
export function openFromToast<R extends RouteName>(name: R, ...params: ParamArgs<R>): void {
  if (rootNavigation.current()?.name !== name) rootNavigation.push(name, ...params);
}

/** The views of the dashboard, each as a screen of its own that can be stacked. */
export const DASHBOARD_SCREENS = {
  Investments: destination(RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS, { isVirtualInvestment: 0 }),
  SIPs: destination(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS, {}),
  Orders: destination(RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS),
  portfolioAnalysis: destination(RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS),
};
export type DashboardView = keyof typeof DASHBOARD_SCREENS;
const PRACTICE_ORDERS = destination(RouteNames.VIRTUAL_PORTFOLIO_ORDERS_ROUTE);

/**
 * Closes all screens of a flow, the caller's included, and then opens a screen. The main screen and the practice
 * portfolio would close everything above them: if that includes a half-filled form, the form stays open, and the view
 * that was asked for opens above it.
 */
export function leaveFlow<R extends RouteName>(
  navigation: Pick<Navigation, 'below' | 'isFocused' | 'pop'>,
  steps: readonly RouteName[],
  name: R,
  ...params: ParamArgs<R>
): void {
  if (!navigation.isFocused()) return;
  navigation.pop(countFlowScreens(navigation, steps));
  if (!SINGLE_SCREENS.includes(name) || !closesHalfFilled(name)) {
    rootNavigation.navigate(name, ...params);
    return;
  }
  const [asked] = params as [{ path?: string; redirectRoute?: string }?];
  const view = asked?.redirectRoute ? PRACTICE_ORDERS : lookup(DASHBOARD_SCREENS, asked?.path, undefined);
  if (view) rootNavigation.push(...view);
}
