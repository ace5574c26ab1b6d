import type { FolioRows, NoParams } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { PortfolioDashboardMySipsParams } from './PortfolioDashboardMySIPsScreen';
import type { SipRouteParams } from './sipRules';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.PORTFOLIO_DASHBOARD_MY_SIPS]: PortfolioDashboardMySipsParams;
    [R.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS]: SipRouteParams;
    [R.SIP_SWITCH_ROUTE]: SipRouteParams;
    [R.SIP_SWITCH_STATUS_ROUTE]: SipRouteParams;
    [R.REGULAR_SIPS]: NoParams;
    [R.EDIT_SIP_ROUTE]: SipRouteParams;
  }
}

export const routes = {
  [R.PORTFOLIO_DASHBOARD_MY_SIPS]: {
    reportedAs: 'PortfolioDashboardMySipsScreen',
    screen: () => import('./PortfolioDashboardMySIPsScreen'),
    folioType: 'real',
  },
  [R.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS]: {
    reportedAs: 'PortfolioDashboardMySipDetailsScreen',
    screen: () => import('./PortfolioDashboardMySIPDetailsScreen'),
    folioType: 'real',
  },
  [R.SIP_SWITCH_ROUTE]: { reportedAs: 'SipSwitchScreen', screen: () => import('./SipSwitchScreen'), folioType: 'real' },
  [R.SIP_SWITCH_STATUS_ROUTE]: {
    reportedAs: 'SipSwitchStatusScreen',
    screen: () => import('./SipSwitchStatusScreen'),
    folioType: 'real',
  },
  [R.REGULAR_SIPS]: { reportedAs: 'RegularSipsScreen', screen: () => import('./RegularSIPs'), folioType: 'real' },
  // Only the server leads here.
  [R.EDIT_SIP_ROUTE]: { reportedAs: 'EditSipScreen', screen: () => import('./EditSipScreen'), folioType: 'real' },
} satisfies FolioRows<'real'>;
