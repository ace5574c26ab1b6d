import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { RedemptionStatusParams } from './RedemptionStatus';
import type { RedemptionFeedbackParams } from './RedemptionSuccess';
import type { RedemptionRouteParams, SoldHolding } from './redemptionParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.REDEMPTION_V2_ROUTE]: RedemptionRouteParams;
    [RouteNames.INSTANT_REDEMPTION]: SoldHolding;
    [RouteNames.REDEMPTION_STATUS]: RedemptionStatusParams;
    [RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE]: RedemptionFeedbackParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.REDEMPTION_V2_ROUTE, screen: () => import('./RedemptionScreenv2') },
  { name: RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE, screen: () => import('./RedemptionSuccess') },
  { name: RouteNames.INSTANT_REDEMPTION, screen: () => import('./InstantRedemption'), title: 'Redeem funds' },
  { name: RouteNames.REDEMPTION_STATUS, screen: () => import('./RedemptionStatus') },
];
