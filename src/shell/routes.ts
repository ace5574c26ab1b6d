import { routes as account } from '@/account/routes';
import { routeRows } from '@/app/navigation/routeRows';
import type { RouteRow, ScreenName, StackName } from '@/app/navigation/types';
import { routes as auth } from '@/auth/routes';
import { routes as bank } from '@/bank/routes';
import { routes as filing } from '@/filing/routes';
import { routes as funds } from '@/funds/routes';
import { routes as home } from '@/home/routes';
import { routes as imports } from '@/imports/routes';
import { routes as infoScreens } from '@/infoScreens/routes';
import { routes as invest } from '@/invest/routes';
import { routes as kyc } from '@/kyc/routes';
import { routes as mutualFunds } from '@/mutualFunds/routes';
import { RouteNames as R } from '@/names/routes';
import { routes as onboarding } from '@/onboarding/routes';
import { routes as packs } from '@/packs/routes';
import { routes as portfolio } from '@/portfolio/routes';
import { routeToScreenNames } from '@/services/screenNames';
import { routes as tax } from '@/tax/routes';
import { routes as virtual } from '@/virtual/routes';
import type { MainRouteParams } from './main/useTabs';
import type { WebScreenParams } from './web/WebViewScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.MAIN_ROUTE]: MainRouteParams;
    [R.WEB_SCREEN]: WebScreenParams;
  }
}

const stacks = [R.APP_ROUTE, R.AUTH_ROUTE] as const;

export const rows: Record<ScreenName, RouteRow> = {
  [R.MAIN_ROUTE]: { reportedAs: 'MainScreen', screen: () => import('./main/Main'), hasNoHeader: true, stacks },
  [R.WEB_SCREEN]: { reportedAs: 'WebScreen', screen: () => import('./web/WebViewScreen'), stacks },
  ...account,
  ...auth,
  ...bank,
  ...filing,
  ...funds,
  ...home,
  ...imports,
  ...infoScreens,
  ...invest,
  ...kyc,
  ...mutualFunds,
  ...onboarding,
  ...packs,
  ...portfolio,
  ...tax,
  ...virtual,
};

// For the folders that can't import the features.
for (const [name, row] of Object.entries(rows)) {
  routeRows.set(name, row);
  if (row.reportedAs) routeToScreenNames.set(name, row.reportedAs);
}

/** The stacks under the root, each with the screen that it begins with. */
export const firstScreens: Record<StackName, ScreenName> = {
  [R.APP_ROUTE]: R.MAIN_ROUTE,
  [R.AUTH_ROUTE]: R.ONBOARDING_CAROUSEL_ROUTE,
  [R.MOBILE_VERIFICATION_ROUTE_OLD]: R.MOBILE_VERIFICATION_ROUTE_OLD,
  [R.MOBILE_VERIFICATION_ROUTE]: R.MOBILE_VERIFICATION_ROUTE,
  [R.KYC_ROUTE]: R.KYC_HOME_ROUTE,
};
