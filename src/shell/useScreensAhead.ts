import { useEffect } from 'react';
import { type RouteName, RouteNames } from '@/names/routes';
import { afterInteractions } from '@/platform/interactions';
import { loadDrawings } from '@/ui/illustrations/Drawing';
import { loadScreen } from './screens';

/** The screens that users open most. */
const FREQUENT: readonly RouteName[] = [
  RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
  RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3,
  RouteNames.NEW_FUND_ROUTE,
  RouteNames.FUND_INVESTMENT_DETAILS_SCREEN,
  RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS,
  RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS,
  RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS,
  RouteNames.ORDER_TRACKING_ROUTE,
  RouteNames.PACKS_LIST_ROUTE,
  RouteNames.PACK_ROUTE,
  RouteNames.PAYMENTS_ROUTE,
  RouteNames.ORDER_PLACED_ROUTE,
  RouteNames.REDEMPTION_V2_ROUTE,
  RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE,
  RouteNames.MANDATE_V2_SUCCESS_OR_FAILURE,
  RouteNames.FILING_ROUTE,
];

/** By then the first screen has loaded its data. */
const AFTER_START_MS = 3000;

/** Loads the code of the most frequent screens, one at a time, while the user reads the first one. */
export function useScreensAhead(isWanted: boolean) {
  useEffect(() => {
    if (!isWanted) return undefined;
    let isGone = false;
    const load = async () => {
      await afterInteractions();
      await loadDrawings();
      for (const name of FREQUENT) {
        await afterInteractions();
        if (isGone) return;
        await loadScreen(name);
      }
    };
    // If this fails, a screen is loaded when it is opened.
    const timer = setTimeout(() => load().catch(console.debug), AFTER_START_MS);
    return () => {
      isGone = true;
      clearTimeout(timer);
    };
  }, [isWanted]);
}
