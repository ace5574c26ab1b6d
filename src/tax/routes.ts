import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ItrMarketPlacePlansParams } from './experts/ItrMarketPlaceTabbedPlansScreen';
import type { TaxFilingCheckoutCouponParams } from './filingPlans/TaxFilingCheckoutCouponScreen';
import type { ItrWebViewParams } from './web/ItrMarketPlaceWebView';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.ITR_FILING_INTRO_SCREEN_V2_ROUTE]: NoParams;
    [RouteNames.TAX_FILING_CHECKOUT]: NoParams;
    [RouteNames.TAX_FILING_CHECKOUT_COUPON]: TaxFilingCheckoutCouponParams;
    [RouteNames.ITR_WEB_VIEW]: ItrWebViewParams;
    [RouteNames.ITR_MARKET_PLACE_ROUTE]: { title?: string };
    [RouteNames.ITR_MARKET_PLACE_PLANS_ROUTE]: ItrMarketPlacePlansParams;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.ITR_FILING_INTRO_SCREEN_V2_ROUTE,
    screen: () => import('./filingPlans/ItrFilingIntroScreenV2'),
  },
  { name: RouteNames.TAX_FILING_CHECKOUT, screen: () => import('./filingPlans/TaxFilingCheckoutScreen') },
  { name: RouteNames.TAX_FILING_CHECKOUT_COUPON, screen: () => import('./filingPlans/TaxFilingCheckoutCouponScreen') },
  { name: RouteNames.ITR_MARKET_PLACE_ROUTE, screen: () => import('./experts/ItrMarketPlaceCategoriesScreen') },
  { name: RouteNames.ITR_MARKET_PLACE_PLANS_ROUTE, screen: () => import('./experts/ItrMarketPlaceTabbedPlansScreen') },
  { name: RouteNames.ITR_WEB_VIEW, screen: () => import('./web/ItrMarketPlaceWebView') },
];
