import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { RedemptionFeedbackParams } from './RedemptionSuccess';
import type { RedemptionRouteParams } from './redemptionParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.REDEMPTION_V2_ROUTE]: RedemptionRouteParams;
    [RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE]: RedemptionFeedbackParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.REDEMPTION_V2_ROUTE, screen: () => import('./RedemptionScreenv2') },
  { name: RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE, screen: () => import('./RedemptionSuccess') },
];
