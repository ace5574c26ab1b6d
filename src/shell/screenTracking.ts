import type { NavigationState } from '@react-navigation/native';
import { getActiveRoute } from '@/app/navigation/container';
import { RouteNames } from '@/names/routes';
import { raiseAnalyticsEvents } from '@/services/analytics';

type State = NavigationState | undefined;

function isBelowTop(state: State, key: string): boolean {
  const active = state?.routes[state.index];
  const below = state?.routes.slice(0, state.index) ?? [];
  return below.some((route) => route.key === key) || (active?.state ? isBelowTop(active.state as State, key) : false);
}

/** Reports the screen that a navigation has opened. Steps forward within a tax return are no new screens. */
export function trackScreen(before: State, after: State, mainTab: string | undefined) {
  const previous = getActiveRoute(before);
  const current = getActiveRoute(after);
  if (!previous || !current) return;
  if (previous.name === current.name && previous.params === current.params) return;
  const withinFiling = previous.name === RouteNames.FILING_ROUTE && current.name === RouteNames.FILING_ROUTE;
  if (withinFiling && !isBelowTop(before, current.key)) return;
  const left = previous.name === RouteNames.MAIN_ROUTE && mainTab ? mainTab : previous.name;
  raiseAnalyticsEvents(
    { routeName: current.name, params: current.params as Record<string, unknown> | undefined },
    { routeName: left, params: previous.params as Record<string, unknown> | undefined },
  );
}
