import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { PortfolioDashboardMySipsParams } from './PortfolioDashboardMySIPsScreen';
import type { SipRouteParams } from './sipRules';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS]: PortfolioDashboardMySipsParams;
    [RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS]: SipRouteParams;
    [RouteNames.SIP_SWITCH_ROUTE]: SipRouteParams;
    [RouteNames.SIP_SWITCH_STATUS_ROUTE]: SipRouteParams;
    [RouteNames.REGULAR_SIPS]: NoParams;
    [RouteNames.EDIT_SIP_ROUTE]: SipRouteParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS, screen: () => import('./PortfolioDashboardMySIPsScreen') },
  {
    name: RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS,
    screen: () => import('./PortfolioDashboardMySIPDetailsScreen'),
  },
  { name: RouteNames.SIP_SWITCH_ROUTE, screen: () => import('./SipSwitchScreen') },
  { name: RouteNames.SIP_SWITCH_STATUS_ROUTE, screen: () => import('./SipSwitchStatusScreen') },
  { name: RouteNames.REGULAR_SIPS, screen: () => import('./RegularSIPs') },
  { name: RouteNames.EDIT_SIP_ROUTE, screen: () => import('./EditSipScreen') },
];
