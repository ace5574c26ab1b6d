import type { Navigation } from '@/app/navigation/types';
import { stepsOfWalk } from '@/app/navigation/walk';
import { RouteNames } from '@/names/routes';

const STEPS = [
  RouteNames.REDEMPTION_V2_ROUTE,
  RouteNames.BANK_DETAILS_VERIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE,
  RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE,
];

/** A sale that waits for the account to be corrected ends at the holding, which reads itself again. */
export const backToHolding = (navigation: Pick<Navigation, 'below' | 'pop'>) =>
  navigation.pop(stepsOfWalk(navigation, STEPS));
