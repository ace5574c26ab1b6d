import { RouteNames as R } from '@/names/routes';

/**
 * The name of each route in reports. A route without one is not reported. `shell/routes` adds the screens. These are no
 * screens: the start-up gate, the stacks, and the first tab of the main screen.
 */
export const routeToScreenNames = new Map<string, string>([
  [R.APP_ROUTE, 'AppLaunch'],
  [R.AUTH_CHECK_ROUTE, 'CheckAunthentication'],
  [R.AUTH_ROUTE, 'Authentication'],
  [R.HOME_ROUTE, 'HomePage'],
  [R.KYC_ROUTE, 'KYC'],
]);
