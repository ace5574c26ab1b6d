import { useEffect } from 'react';
import { type RouteName, RouteNames } from '@/names/routes';
import { atStandstill } from '@/platform/standstill';
import { loadScreen } from '../routes';

/** Where most people go from here. */
const FREQUENT: readonly RouteName[] = [
  RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
  RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3,
  RouteNames.NEW_FUND_ROUTE,
  RouteNames.FUND_INVESTMENT_DETAILS_SCREEN,
  RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS,
];

/** Loads the code of the most frequent screens, one at a time, while the user reads this one. */
export function useScreensAhead(isReady: boolean) {
  useEffect(() => {
    if (!isReady) return undefined;
    let isGone = false;
    const load = async () => {
      for (const name of FREQUENT) {
        await atStandstill();
        if (isGone) return;
        await loadScreen(name);
      }
    };
    // Whoever opens one of them gets it all the same, or is told.
    load().catch(console.debug);
    return () => {
      isGone = true;
    };
  }, [isReady]);
}
