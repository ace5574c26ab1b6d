import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { RedemptionAmountParams } from './older/RedemptionAmount';
import type { RedemptionEstimateParams } from './older/RedemptionEstimate';
import type { RedemptionStatusParams } from './RedemptionStatus';
import type { RedemptionFeedbackParams } from './RedemptionSuccess';
import type { HoldingToRedeem, RedemptionRouteParams } from './redemptionParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.REDEMPTION_V2_ROUTE]: RedemptionRouteParams;
    [RouteNames.INSTANT_REDEMPTION]: HoldingToRedeem;
    [RouteNames.REDEMPTION_AMOUNT]: RedemptionAmountParams;
    [RouteNames.REDEMPTION_ESTIMATE]: RedemptionEstimateParams;
    [RouteNames.REDEMPTION_STATUS]: RedemptionStatusParams;
    [RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE]: RedemptionFeedbackParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.REDEMPTION_V2_ROUTE, screen: () => import('./RedemptionScreenv2') },
  { name: RouteNames.REDEMPTIONV2_FEEDBACK_ROUTE, screen: () => import('./RedemptionSuccess'), hasNoHeader: true },
  { name: RouteNames.INSTANT_REDEMPTION, screen: () => import('./InstantRedemption'), title: 'Redeem funds' },
  {
    name: RouteNames.REDEMPTION_AMOUNT,
    screen: () => import('./older/RedemptionAmount'),
    title: 'Enter Redemption Amount',
  },
  { name: RouteNames.REDEMPTION_ESTIMATE, screen: () => import('./older/RedemptionEstimate'), title: 'Redeem funds' },
  { name: RouteNames.REDEMPTION_STATUS, screen: () => import('./RedemptionStatus'), hasNoHeader: true },
];
