import type { ScreenName } from '../src/app/navigation/types';
import { Canvases } from '../src/names/canvases';
import { startWithFund } from './cart';
import type { Journey } from './journey';
import { PACK } from './pack';

/** Every screen of the app with the parameters that open it, for journeys that visit all of them. */

export type { ScreenName };
/** Has some data for every screen. */
export const INVESTOR = 'kabir';

const FUND = 648;
const FUND_NAME = 'Kotak Flexicap Fund';
const FOLIO = 'KB100482';
const PRACTICE = { folioNumber: 'VP100482', productId: String(FUND) };

/** Arranges the data that the screens show. */
async function arrange(journey: Journey, times: number) {
  await journey.sandbox.ask('taxReturn', { person: INVESTOR, stage: 'paywall' });
  const share = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', descriptionOfAsset: 'Infinia Systems' };
  await journey.sandbox.ask('enterReturn', { person: INVESTOR, records: [['updateShare', { share }]] });
  const { sips, orders, practice } = await journey.arrange(INVESTOR, {
    holdings: [{ fund: FUND, folio: FOLIO, amount: 50_000 * times, daysAgo: 500 }],
    sips: [
      { fund: FUND, folio: FOLIO, amount: 5000 * times, dueInDays: 9, daysAgo: 200 },
      { fund: 1101, amount: 3000 * times, dueInDays: 12, daysAgo: 100 },
    ],
    orders: [{ fund: FUND, amount: 12_000 * times, status: 'ORDER_COMPLETE' }],
    practice: {
      holdings: [{ fund: FUND, folio: PRACTICE.folioNumber, units: 500 * times, daysAgo: 400 }],
      sips: [{ fund: FUND, folio: PRACTICE.folioNumber, amount: 1000 * times, daysAgo: 40 }],
    },
  });
  await startWithFund(journey.sandbox, FUND, { type: 'SIP_MF' });
  return { sip: sips[0]!, regularSip: sips[1]!, order: orders[0]!, practiceSip: practice!.sips[0]! };
}

const place = { folioNumber: FOLIO, productId: String(FUND) };
const card = { title: FUND_NAME, tags: ['Direct', 'Equity'], imageUrl: '' };
/** Parameters that screens get from other screens, with their amounts multiplied by `times`. */
function handedOn(times: number) {
  /** A folio to be sold. */
  const sold = {
    portfolio: { externalId: '', folioNumber: FOLIO, created_at: 0, updated_at: 0 },
    investedAmount: 50_000 * times,
    currentAmount: 61_500 * times,
    returnPercentage: 23,
    returnValue: 11_500 * times,
    redeemableUnits: 1200 * times,
    redeemableAmount: 61_500 * times,
    currentUnits: 1200 * times,
    txnDate: '10/08/2025',
    isImported: false,
    product: { id: String(FUND), productType: '', referProduct: { fundName: FUND_NAME, fundType: 'Equity' } },
  };
  const paidOut = { amount: 1200 * times, dividendPerUnit: 1.2, availableUnits: 1000 * times };
  return {
    sale: { investmentTransaction: sold, cardProps: card },
    holding: {
      fundName: FUND_NAME,
      item: {
        ...place,
        investedAmount: String(50_000 * times),
        currentAmount: String(61_500 * times),
        ...card,
        transaction: sold,
      },
    },
    dividends: {
      productId: 1111,
      fundName: 'ICICI Prudential Equity and Income Fund',
      planType: 'DIVIDEND_PAYOUT',
      dividendAmount: 1200 * times,
      transactions: [{ ...paidOut, maturityDate: 1_760_000_000_000 }],
    },
  };
}
const account = { accountNo: '50100123999', bank: 'HDFC_BANK', nameOfBank: 'HDFC BANK', ifscCode: 'HDFC0000001' };

/**
 * Arranges the data that the screens show, with their amounts multiplied by `times`, and returns the parameters of each
 * screen. A new screen has to be entered here.
 */
export async function arrangeScreens(journey: Journey, times = 1): Promise<Record<ScreenName, object>> {
  const { sip, regularSip, order, practiceSip } = await arrange(journey, times);
  const { sale, holding, dividends } = handedOn(times);
  const sipRoute = { sipExternalId: sip.externalId, ...place };
  const calculator = `${journey.sandbox.origin}/pages/tax-calculator`;
  const oldSipRoute = {
    sipExternalId: regularSip.externalId,
    productId: regularSip.productId,
    folioNumber: regularSip.folioNumber,
  };
  // biome-ignore format: one screen a line
  return {
    MAIN_ROUTE: {},
    EXPLORE_ROUTE: {},
    INVESTMENT_PLANS_SCREEN: {},
    EXPERTS_CURATE: {},
    STORY_CARDS_SCREEN: {},
    TAX_CENTER_ROUTE: {},
    STORY_ROUTE: { storyId: 12 },
    EXPANDED_CARD_ROUTE: { data: { title: { text: 'Two packs' }, type: 'packs_list', filter: ['51'] } },
    MUTUAL_FUNDS_CATEGORY_ROUTE: {},
    EXPANDED_CARD_ROUTE_02: { screenName: 'Vontra_WaysToInvest', title: 'SIP or lumpsum?' },

    FUNDLIST_ROUTE: { fundType: { title: 'Equity', category: 'Equity', subCategory: [], image: '', detail: '' } },
    NEW_FUND_ROUTE: { fundId: FUND },
    FUND_ROUTE: { fundId: FUND },
    DIVIDEND_DETAILS_SCREEN: { fundId: 1111, isin: '' },
    SEARCH_ROUTE: {},
    ADVANCED_SEARCH_FILTERS_SCREEN: {},
    WATCHLIST_ROUTE: {},
    SAVED_FUNDS_ROUTE: {},
    FUND_COMPARE_ROUTE: { compareMode: 'cartCompare' },
    MF_CATEGORY_LISTING_SCREEN: { fundType: { title: 'Equity Funds', category: 'Equity' } },
    TRENDING_FUNDS_LISTING_SCREEN: { selectedId: '3' },
    TOP_PERFORMING_FUNDS_SCREEN: {},
    COLLECTIONS_SCREEN: {},
    COLLECTIONS_FUNDS_LISTING_SCREEN: { selectedId: 'growth' },
    NFO_LISTING_SCREEN: {},
    SOCIAL_LABELS_ROUTE: {},
    QUESTIONARE_SCREEN_ROUTE: {},
    RECOMMENDATION_LOADER_SCREEN: { score: 12 },
    PACKS_LIST_ROUTE: {},
    PACK_ROUTE: { packId: '51' },

    FUND_INVESTMENT_DETAILS_SCREEN: {},
    INVESTMENT_DETAILS_ROUTE: { allowedSipDates: [[5, 10, 20], [10]] },
    CHECKOUT_ROUTE: { productId: FUND, amount: '2000', itemType: 'LUMPSUM_MF' },
    PACKS_FLOW_INVESTMENT_DETAILS_SCREEN: PACK,
    PACKS_FLOW_FUND_DISTRIBUTION_SCREEN: PACK,
    PAYMENTS_ROUTE: { paymentOrigin: 'FUND_PAGE', label: 'Lumpsum', investmentType: 'LUMPSUM_MF', sipDate: '', investmentAmount: 5000, productId: FUND, productName: FUND_NAME },
    PAYMENTS_ERROR_ROUTE: { errorFormat: 'ERROR_PAGE_CTA_1', message: 'The bank did not answer.', addBankAllowed: true, ctas: [{ label: 'Go Back', target: 'GO_BACK' }] },
    ORDER_PLACED_ROUTE: { investmentType: 'LUMPSUM_MF' },

    PERSONAL_INFO_ROUTE: {},
    PERSONAL_DETAILS_ROUTE: {},
    PERSONAL_DETAILS_ROUTE_V2: {},
    NON_KYC_USER_DETAILS_ROUTE: {},
    PROFILE_COMPLETION_ROUTE: {},
    ACCOUNT_DETAILS_ROUTE: {},
    NOMINEE_DETAILS_ROUTE: {},
    CONSENT_SCREEN_ROUTE: { showBothCompaniesPolicy: true },
    KYC_HOME_ROUTE: {},
    KYC_DOCUMENTS_ROUTE: {},
    KYC_PERSONAL_ROUTE: {},
    KYC_ADDRESS_ROUTE: {},
    KYC_DIGI_SIGN_ROUTE: {},
    KYC_DONE_ROUTE: {},
    KYC_DETAILS_ROUTE: {},
    KYC_DETAILS_ROUTE_V2: {},
    KYC_DOCUMENTS_ROUTE_V2: {},
    KYC_SAMPLE_DOCUMENTS_ROUTE: { proofType: 'aadhar' },
    KYC_ADDITIONAL_DETAILS_ROUTE: {},

    BANK_AND_MANDATE_DETAILS_ROUTE: {},
    BANK_DETAILS_ROUTE: { addBankType: 'secondary' },
    BANK_SEARCH_ROUTE: {},
    BRACNH_SEARCH_ROUTE: {},
    NRI_DETAILS_ROUTE: {},
    BANK_DETAILS_VERIFICATION_ROUTE: {},
    SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE: { bankDetails: account },
    BANK_DETAILS_RECTIFICATION_ROUTE: {},
    BANK_DETAILS_DOCUMENTS_ROUTE: { mode: 'details-mismatch' },
    CREATE_MANDATE: {},
    MANDATE_V2_SCREEN: {},
    MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN: {},
    MANDATE_DONE_ROUTE: { success: true },
    MANDATE_V2_SUCCESS_OR_FAILURE: { isSuccess: true, amount: 20_000, bankName: 'HDFC Bank', accountNumber: '6789' },

    DASHBOARD_ROUTE: {},
    PORTFOLIO_DASHBOARD_MY_INVESTMENTS: {},
    PORTFOLIO_DASHBOARD_ANALYSIS: {},
    PORTFOLIO_DASHBOARD_MY_ORDERS: {},
    PORTFOLIO_DASHBOARD_MY_SIPS: {},
    REGULAR_SIPS: {},
    ORDER_TRACKING_ROUTE: { productId: order.productId, externalId: order.externalId },
    DIVIDEND_INVESTMENTS_SCREEN: {},
    USER_DIVIDEND_DETAILS_SCREEN: { fundDividendTransaction: dividends },
    DASHBOARD_INVESTMENT_DETAILS_V3: place,
    DASHBOARD_INVESTMENT_DETAILS_ROUTE: holding,
    DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE: holding,
    DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS: { ...place, productName: FUND_NAME },
    DASHBOARD_SIP_DETAILS_ROUTE: { externalId: sip.externalId, productId: FUND },
    PORTFOLIO_DASHBOARD_MY_SIP_DETAILS: sipRoute,
    EDIT_SIP_ROUTE: sipRoute,
    SWITCH_SIP_ROUTE: oldSipRoute,
    SIP_SWITCH_STATUS_ROUTE: oldSipRoute,
    REDEMPTION_V2_ROUTE: { ...sale, investment: place, fundName: FUND_NAME, productId: place.productId },
    REDEMPTION_AMOUNT: sale,
    REDEMPTION_ESTIMATE: { ...sale, amount: '5000' },
    INSTANT_REDEMPTION: sale,
    REDEMPTION_STATUS: { success: true },
    REDEMPTIONV2_FEEDBACK_ROUTE: { amount: 5000, fundName: FUND_NAME, productId: FUND },

    FILING_ROUTE: { initialRoute: Canvases.incomeDashboard },
    ITR_FILING_INTRO_SCREEN_V2_ROUTE: {},
    TAX_FILING_CHECKOUT: {},
    TAX_FILING_CHECKOUT_COUPON: { listPrice: 999 },
    ITR_MARKET_PLACE_ROUTE: {},
    ITR_MARKET_PLACE_PLANS_ROUTE: { marketPlaceId: 1 },
    BUDGET_ROUTE: {},
    TAX_TIPS_ROUTE: {},
    TAX_SAVING_PLANS_ROUTE: {},
    TAX_SAVINGS_80C_ROUTE: {},
    TAX_SAVINGS_80CCD_ROUTE: {},
    TAX_SAVINGS_80D_ROUTE: {},
    TAX_SAVINGS_PERSONAL_DETAILS: {},
    TAX_SAVINGS_FINANCIAL_DETAILS: {},
    CHOOSE_FAMILY_MEMBERS: {},
    PAYMENT_DETAILS_80D: { selectedFamilyMember: 'SELF' },
    UPLOAD_FORM16: {},
    ITR_WEB_VIEW: { uri: calculator, title: 'Tax Calculator' },
    CG_IMPORT_WEBVIEW_ROUTE: { uri: calculator, platform: 'zerodha', successUrl: '/done', failureUrl: '/failed' },
    WEB_SCREEN: { uri: calculator, title: 'Tax Calculator' },

    IMPORT_FUNDS_LANDING_SCREEN: {},
    IMPORT_FUNDS_TRACKER: {},
    REPORTS_SCREEN: {},
    IMPORT_FUNDS_INPUTS_SCREEN: { mode: 'UPLOAD' },
    IMPORT_FUNDS_PROCEDURE_SCREEN: { mode: 'UPLOAD' },
    IMPORT_FUNDS_PROCESSING: { mode: 'UPLOAD' },
    IMPORT_FUNDS_ADD_FILE_SCREEN: { email: 'kabir@example.in', pan: 'ABVPM3358T' },
    VIRTUAL_PORTFOLIO_LANDING_ROUTE: {},
    VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE: {},
    VIRTUAL_PORTFOLIO_ORDERS_ROUTE: {},
    VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE: PRACTICE,
    VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE: PRACTICE,
    VIRTUAL_PORTFOLIO_SIPS_ROUTE: PRACTICE,
    VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE: { sipId: practiceSip.externalId },

    PROFILE_ROUTE: {},
    SETTINGS_ROUTE: {},
    NOTIFICATIONS_ROUTE: {},
    HELP_AND_SUPPORT_ROUTE: {},
    EMAIL_US_ROUTE: {},
    FAQ_CATEGORIES_ROUTE: { categories: [{ category: 'Mutual funds', questions: [] }] },
    FAQ_ROUTE: { category: 'Mutual funds', questions: [{ question: 'Can I stop a SIP?', answer: 'Yes.' }] },
    GIVE_FEEDBACK_ROUTE: {},
    GIVE_FEEDBACK_DONE_ROUTE: {},
    APP_UPDATE_INFO: { title: 'A new version', description: 'It is faster.', info: ['Quicker charts'] },

    ONBOARDING_CAROUSEL_ROUTE: {},
    NEW_GMAIL_LOGIN_ROUTE: {},
    LOGIN_ROUTE: {},
    NEW_PASSWORD_ROUTE: {},
    NEW_FORGOT_PASSWORD_ROUTE: { email: 'kabir@example.in', shouldTriggerEmail: false },
    PASSWORD_RESET_ROUTE: {},
    MOBILE_VERIFICATION_ROUTE: {},
    VERIFY_OTP_ROUTE: { phoneNo: '9820011008' },
    MOBILE_VERIFICATION_ROUTE_OLD: {},
    VERIFY_OTP_ROUTE_OLD: { phoneNo: '9820011008' },
  };
}

const KYC_STEPS: readonly ScreenName[] = [
  'KYC_HOME_ROUTE',
  'KYC_DOCUMENTS_ROUTE',
  'KYC_DOCUMENTS_ROUTE_V2',
  'KYC_PERSONAL_ROUTE',
  'KYC_ADDRESS_ROUTE',
  'KYC_DIGI_SIGN_ROUTE',
];

/** Opens a screen for the investor. The steps of a KYC only open if the KYC was refused. */
export async function openScreen(journey: Journey, route: ScreenName, params?: object): Promise<void> {
  const registry = KYC_STEPS.includes(route) ? 'REJECTED' : 'VERIFIED';
  await journey.sandbox.ask('kyc', { person: INVESTOR, registry });
  await journey.open(route, params);
}
