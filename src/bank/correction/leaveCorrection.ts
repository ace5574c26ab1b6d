import type { Navigation } from '@/app/navigation/types';
import { leaveWalk, stepsOfWalk } from '@/app/navigation/walk';
import { RouteNames } from '@/names/routes';

/** What has asked for the account waits for the support, too. */
const STEPS = [
  RouteNames.FUND_INVESTMENT_DETAILS_SCREEN,
  RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN,
  RouteNames.REDEMPTION_V2_ROUTE,
  RouteNames.BANK_DETAILS_VERIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE,
];

/** A sale that waits for the account ends at its holding, which reads itself again; everybody else goes Home. */
export function leaveCorrection(navigation: Navigation, origin: string): void {
  if (origin === 'redemption') navigation.pop(stepsOfWalk(navigation, STEPS));
  else leaveWalk(navigation, STEPS, RouteNames.MAIN_ROUTE);
}
