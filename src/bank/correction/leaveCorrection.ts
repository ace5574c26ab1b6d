import { countFlowScreens, leaveFlow } from '@/app/navigation/flow';
import type { Navigation } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';

const STEPS = [
  RouteNames.BANK_DETAILS_VERIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE,
];

/** By origin, the forms that ask for the account and wait for the support, too. Below a link they have asked nothing. */
const ASKING: Record<string, readonly RouteName[]> = {
  redemption: [RouteNames.REDEMPTION_V2_ROUTE],
  purchase: [RouteNames.FUND_INVESTMENT_DETAILS_SCREEN, RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN],
};

/** A sale that waits for the account ends at its holding, which reads itself again; everybody else goes Home. */
export function leaveCorrection(navigation: Navigation, origin: string, isLinked = false): void {
  const steps = [...STEPS, ...((!isLinked && ASKING[origin]) || [])];
  if (origin === 'redemption') navigation.pop(countFlowScreens(navigation, steps));
  else leaveFlow(navigation, steps, RouteNames.MAIN_ROUTE);
}
