import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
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
    [R.ITR_FILING_INTRO_SCREEN_V2_ROUTE]: NoParams;
    [R.TAX_FILING_CHECKOUT]: NoParams;
    [R.TAX_FILING_CHECKOUT_COUPON]: TaxFilingCheckoutCouponParams;
    [R.ITR_WEB_VIEW]: ItrWebViewParams;
    [R.ITR_MARKET_PLACE_ROUTE]: { title?: string };
    [R.ITR_MARKET_PLACE_PLANS_ROUTE]: ItrMarketPlacePlansParams;
    [R.BUDGET_ROUTE]: BudgetParams;
    [R.TAX_TIPS_ROUTE]: TaxTipsParams;
    [R.TAX_SAVING_PLANS_ROUTE]: TaxSavingPlansParams;
    [R.TAX_SAVINGS_80C_ROUTE]: NoParams;
    [R.TAX_SAVINGS_80CCD_ROUTE]: NoParams;
    [R.TAX_SAVINGS_80D_ROUTE]: NoParams;
    [R.TAX_SAVINGS_PERSONAL_DETAILS]: NoParams;
    [R.TAX_SAVINGS_FINANCIAL_DETAILS]: NoParams;
    [R.CHOOSE_FAMILY_MEMBERS]: NoParams;
    [R.PAYMENT_DETAILS_80D]: PaymentDetails80DParams;
    [R.UPLOAD_FORM16_ROUTE]: NoParams;
    [R.CG_IMPORT_WEBVIEW_ROUTE]: CgImportWebviewParams;
  }
}

const QUESTIONS = 'Get tax saving recommendations';

export const routes = {
  [R.ITR_FILING_INTRO_SCREEN_V2_ROUTE]: {
    reportedAs: 'ItrFilingIntroScreenV2',
    screen: () => import('./filingPlans/ItrFilingIntroScreenV2'),
  },
  [R.TAX_FILING_CHECKOUT]: { reportedAs: null, screen: () => import('./filingPlans/TaxFilingCheckoutScreen') },
  [R.TAX_FILING_CHECKOUT_COUPON]: {
    reportedAs: null,
    screen: () => import('./filingPlans/TaxFilingCheckoutCouponScreen'),
  },
  [R.ITR_MARKET_PLACE_ROUTE]: {
    reportedAs: 'ExpertAssistanceCategoryScreen',
    screen: () => import('./experts/ItrMarketPlaceCategoriesScreen'),
  },
  [R.ITR_MARKET_PLACE_PLANS_ROUTE]: {
    reportedAs: 'GetExpertAssistanceScreen',
    screen: () => import('./experts/ItrMarketPlaceTabbedPlansScreen'),
  },
  [R.ITR_WEB_VIEW]: { reportedAs: 'ItrMarketPlaceWebScreen', screen: () => import('./web/ItrMarketPlaceWebView') },
  [R.BUDGET_ROUTE]: {
    reportedAs: 'BudgetScreen',
    screen: () => import('./budget/Budget'),
    stacks: [R.APP_ROUTE, R.AUTH_ROUTE],
  },
  [R.TAX_TIPS_ROUTE]: { reportedAs: 'TaxTipsScreen', screen: () => import('./tips/TaxTipsScreen') },
  [R.TAX_SAVING_PLANS_ROUTE]: { reportedAs: 'TaxSavingPlans', screen: () => import('./savings/TaxSavingPlansScreen') },
  [R.UPLOAD_FORM16_ROUTE]: { reportedAs: 'UploadForm16', screen: () => import('./form16/UploadForm16') },
  [R.CG_IMPORT_WEBVIEW_ROUTE]: {
    reportedAs: 'CgImportWebViewScreen',
    screen: () => import('./broker/CapitalGainsImportWebviewScreen'),
  },
  // Only the server leads to these.
  [R.TAX_SAVINGS_80C_ROUTE]: {
    reportedAs: 'TaxSaving80C',
    screen: () => import('./savings/TaxSavings80CScreen'),
    title: 'Save ₹ 46,800 under section 80C',
  },
  [R.TAX_SAVINGS_80CCD_ROUTE]: {
    reportedAs: 'TaxSaving80CCD',
    screen: () => import('./savings/TaxSavings80CCDScreen'),
    title: 'Save ₹15,600 under 80CCD(1B)',
  },
  [R.TAX_SAVINGS_80D_ROUTE]: {
    reportedAs: 'TaxSaving80D',
    screen: () => import('./savings/TaxSavings80DScreen'),
    title: 'Save ₹23,400 under section 80D',
  },
  [R.TAX_SAVINGS_PERSONAL_DETAILS]: {
    reportedAs: 'TaxSavingPersonalDetails',
    screen: () => import('./savings/TaxSavingsPersonalDetails'),
    title: QUESTIONS,
  },
  [R.TAX_SAVINGS_FINANCIAL_DETAILS]: {
    reportedAs: 'TaxSavingFinancialDetails',
    screen: () => import('./savings/TaxSavingsFinancialDetails'),
    title: QUESTIONS,
  },
  [R.CHOOSE_FAMILY_MEMBERS]: {
    reportedAs: 'ChooseFamilyMembers',
    screen: () => import('./savings/ChooseFamilyMembersScreen'),
    title: QUESTIONS,
  },
  [R.PAYMENT_DETAILS_80D]: {
    reportedAs: 'PaymentDetaiks80D',
    screen: () => import('./savings/PaymentDetails80D'),
    title: QUESTIONS,
  },
} satisfies RouteRows;
