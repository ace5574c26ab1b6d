import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { CgImportWebviewParams } from './broker/CapitalGainsImportWebviewScreen';
import type { BudgetParams } from './budget/Budget';
import type { ItrMarketPlacePlansParams } from './experts/ItrMarketPlaceTabbedPlansScreen';
import type { TaxFilingCheckoutCouponParams } from './filingPlans/TaxFilingCheckoutCouponScreen';
import type { PaymentDetails80DParams } from './savings/PaymentDetails80D';
import type { TaxSavingPlansParams } from './savings/TaxSavingPlansScreen';
import type { TaxTipsParams } from './tips/TaxTipsScreen';
import type { ItrWebViewParams } from './web/ItrMarketPlaceWebView';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.ITR_FILING_INTRO_SCREEN_V2_ROUTE]: NoParams;
    [RouteNames.TAX_FILING_CHECKOUT]: NoParams;
    [RouteNames.TAX_FILING_CHECKOUT_COUPON]: TaxFilingCheckoutCouponParams;
    [RouteNames.ITR_WEB_VIEW]: ItrWebViewParams;
    [RouteNames.ITR_MARKET_PLACE_ROUTE]: { title?: string };
    [RouteNames.ITR_MARKET_PLACE_PLANS_ROUTE]: ItrMarketPlacePlansParams;
    [RouteNames.BUDGET_ROUTE]: BudgetParams;
    [RouteNames.TAX_TIPS_ROUTE]: TaxTipsParams;
    [RouteNames.TAX_SAVING_PLANS_ROUTE]: TaxSavingPlansParams;
    [RouteNames.TAX_SAVINGS_80C_ROUTE]: NoParams;
    [RouteNames.TAX_SAVINGS_80CCD_ROUTE]: NoParams;
    [RouteNames.TAX_SAVINGS_80D_ROUTE]: NoParams;
    [RouteNames.TAX_SAVINGS_PERSONAL_DETAILS]: NoParams;
    [RouteNames.TAX_SAVINGS_FINANCIAL_DETAILS]: NoParams;
    [RouteNames.CHOOSE_FAMILY_MEMBERS]: NoParams;
    [RouteNames.PAYMENT_DETAILS_80D]: PaymentDetails80DParams;
    [RouteNames.UPLOAD_FORM16_ROUTE]: NoParams;
    [RouteNames.CG_IMPORT_WEBVIEW_ROUTE]: CgImportWebviewParams;
  }
}

const QUESTIONS = 'Get tax saving recommendations';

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
  { name: RouteNames.BUDGET_ROUTE, screen: () => import('./budget/Budget') },
  { name: RouteNames.TAX_TIPS_ROUTE, screen: () => import('./tips/TaxTipsScreen') },
  { name: RouteNames.TAX_SAVING_PLANS_ROUTE, screen: () => import('./savings/TaxSavingPlansScreen') },
  {
    name: RouteNames.TAX_SAVINGS_80C_ROUTE,
    screen: () => import('./savings/TaxSavings80CScreen'),
    title: 'Save ₹ 46,800 under section 80C',
  },
  {
    name: RouteNames.TAX_SAVINGS_80CCD_ROUTE,
    screen: () => import('./savings/TaxSavings80CCDScreen'),
    title: 'Save ₹15,600 under 80CCD(1B)',
  },
  {
    name: RouteNames.TAX_SAVINGS_80D_ROUTE,
    screen: () => import('./savings/TaxSavings80DScreen'),
    title: 'Save ₹23,400 under section 80D',
  },
  {
    name: RouteNames.TAX_SAVINGS_PERSONAL_DETAILS,
    screen: () => import('./savings/TaxSavingsPersonalDetails'),
    title: QUESTIONS,
  },
  {
    name: RouteNames.TAX_SAVINGS_FINANCIAL_DETAILS,
    screen: () => import('./savings/TaxSavingsFinancialDetails'),
    title: QUESTIONS,
  },
  {
    name: RouteNames.CHOOSE_FAMILY_MEMBERS,
    screen: () => import('./savings/ChooseFamilyMembersScreen'),
    title: QUESTIONS,
  },
  { name: RouteNames.UPLOAD_FORM16_ROUTE, screen: () => import('./form16/UploadForm16') },
  { name: RouteNames.CG_IMPORT_WEBVIEW_ROUTE, screen: () => import('./broker/CapitalGainsImportWebviewScreen') },
  { name: RouteNames.PAYMENT_DETAILS_80D, screen: () => import('./savings/PaymentDetails80D'), title: QUESTIONS },
];
