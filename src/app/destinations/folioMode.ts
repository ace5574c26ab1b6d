import { RouteNames as R, type RouteName } from '@/names/routes';
import { activeNavigators } from '../navigation/container';

/** "virtual" is practice money. */
export type FolioType = 'real' | 'virtual';

interface Known {
  folioType?: FolioType;
  isVirtualInvestment?: number | boolean;
}

/** Screens of the real portfolio. Some lists among them can also show practice money, and have a parameter for it. */
const REAL_PORTFOLIO: ReadonlySet<string> = new Set<RouteName>([
  R.DASHBOARD_ROUTE,
  R.PORTFOLIO_DASHBOARD_ANALYSIS,
  R.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
  R.DASHBOARD_INVESTMENT_DETAILS_ROUTE,
  R.DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE,
  R.DASHBOARD_INVESTMENT_DETAILS_V3,
  R.DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS,
  R.DIVIDEND_INVESTMENTS_SCREEN,
  R.USER_DIVIDEND_DETAILS_SCREEN,
  R.PORTFOLIO_DASHBOARD_MY_ORDERS,
  R.ORDER_TRACKING_ROUTE,
  R.PORTFOLIO_DASHBOARD_MY_SIPS,
  R.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS,
  R.DASHBOARD_SIP_DETAILS_ROUTE,
  R.SIP_SWITCH_ROUTE,
  R.SIP_SWITCH_STATUS_ROUTE,
  R.REGULAR_SIPS,
  R.EDIT_SIP_ROUTE,
  R.REDEMPTION_V2_ROUTE,
  R.REDEMPTIONV2_FEEDBACK_ROUTE,
  R.INSTANT_REDEMPTION,
  R.REDEMPTION_AMOUNT,
  R.REDEMPTION_ESTIMATE,
  R.REDEMPTION_STATUS,
]);

function modeOf(name: string, params: Known = {}): FolioType | undefined {
  const { folioType, isVirtualInvestment } = params;
  if (folioType) return folioType;
  if (name.startsWith('VIRTUAL_PORTFOLIO_')) return 'virtual';
  if (REAL_PORTFOLIO.has(name)) return 'real';
  if (isVirtualInvestment !== undefined) return isVirtualInvestment ? 'virtual' : 'real';
  return undefined;
}

/**
 * Whether the user is investing practice money. The topmost open screen that is about one of the two decides, so the
 * mode is kept through searches, lists and comparisons, until the user leaves the portfolio where they began. With the
 * key of a screen, the screens above it are ignored.
 */
export function currentFolioMode(page?: string): FolioType {
  const open = activeNavigators().flatMap(({ routes, index }) => routes.slice(0, index + 1).reverse());
  const own = open.findIndex(({ key }) => key === page);
  for (const { name, params } of open.slice(Math.max(own, 0))) {
    const mode = modeOf(name, params);
    if (mode) return mode;
  }
  return 'real';
}
