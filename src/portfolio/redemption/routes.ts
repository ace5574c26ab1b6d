import type { FolioRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { RedemptionAmountParams } from './older/RedemptionAmount';
import type { RedemptionEstimateParams } from './older/RedemptionEstimate';
import type { RedemptionStatusParams } from './RedemptionStatus';
import type { RedemptionFeedbackParams } from './RedemptionSuccess';
import type { HoldingToRedeem, RedemptionRouteParams } from './redemptionParams';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.REDEMPTION_V2_ROUTE]: RedemptionRouteParams;
    [R.INSTANT_REDEMPTION]: HoldingToRedeem;
    [R.REDEMPTION_AMOUNT]: RedemptionAmountParams;
    [R.REDEMPTION_ESTIMATE]: RedemptionEstimateParams;
    [R.REDEMPTION_STATUS]: RedemptionStatusParams;
    [R.REDEMPTIONV2_FEEDBACK_ROUTE]: RedemptionFeedbackParams;
  }
}

export const routes = {
  [R.REDEMPTION_V2_ROUTE]: {
    reportedAs: 'RedemptionInputScreen',
    screen: () => import('./RedemptionScreenv2'),
    folioType: 'real',
  },
  [R.REDEMPTIONV2_FEEDBACK_ROUTE]: {
    reportedAs: 'RedemptionFeedbackScreen',
    screen: () => import('./RedemptionSuccess'),
    folioType: 'real',
    hasNoHeader: true,
  },
  [R.INSTANT_REDEMPTION]: {
    reportedAs: 'InstantRedemption',
    screen: () => import('./InstantRedemption'),
    folioType: 'real',
    title: 'Redeem funds',
  },
  [R.REDEMPTION_STATUS]: {
    reportedAs: 'RedemptionStatusScreen',
    screen: () => import('./RedemptionStatus'),
    folioType: 'real',
    hasNoHeader: true,
  },
  // Older versions. Only the server leads to them.
  [R.REDEMPTION_AMOUNT]: {
    reportedAs: 'RedemptionAmount',
    screen: () => import('./older/RedemptionAmount'),
    folioType: 'real',
    title: 'Enter Redemption Amount',
  },
  [R.REDEMPTION_ESTIMATE]: {
    reportedAs: 'RedemptionInputScreen',
    screen: () => import('./older/RedemptionEstimate'),
    folioType: 'real',
    title: 'Redeem funds',
  },
} satisfies FolioRows<'real'>;
