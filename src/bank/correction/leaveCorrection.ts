import { countFlowScreens, leaveFlow } from '@/app/navigation/flow';
import type { Navigation } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';

const STEPS = [
  RouteNames.BANK_DETAILS_VERIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE,
];

/**
 * By origin: the forms that have led here and can't continue until the support has responded. They are closed, too,
 * unless a link has opened the correction.
 */
const WAITING_FORMS: Record<string, readonly RouteName[]> = {
  redemption: [RouteNames.REDEMPTION_V2_ROUTE],
  purchase: [RouteNames.FUND_INVESTMENT_DETAILS_SCREEN, RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN],
};

/** Leaves the correction: a sale returns to its holding, any other flow goes to Home. */
export function leaveCorrection(navigation: Navigation, origin: string, isLinked = false): void {
  const steps = [...STEPS, ...((!isLinked && WAITING_FORMS[origin]) || [])];
  if (origin === 'redemption') navigation.pop(countFlowScreens(navigation, steps));
  else leaveFlow(navigation, steps, RouteNames.MAIN_ROUTE);
}
