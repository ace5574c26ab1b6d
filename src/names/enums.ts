import { names } from './names';

/** The app's own enumerations. Those of the server's schema are in `schemaEnums`. */

export const Environment = {
  Production: 'production',
  Development: 'development',
  Staging: 'staging',
  Testing: 'testing',
} as const;
export type Environment = (typeof Environment)[keyof typeof Environment];

/** The area that an analytics event belongs to. */
export const AppModule = names('Filing', 'MutualFunds', 'General');
export type AppModule = keyof typeof AppModule;

export const PaymentMethods = names('UPI_APP', 'UPI_COLLECT', 'NETBANKING', 'PAY_LATER_WITH_MANDATE');
export type PaymentMethods = keyof typeof PaymentMethods;

export const PaymentOrigin = names('FUND_PAGE', 'PACK_PAGE');
export type PaymentOrigin = keyof typeof PaymentOrigin;

/** The texts that a user accepts. Each value is also the storage key of the version that the user has accepted. */
export const ConsentType = {
  TermsAndConditions: 'Terms_And_Conditions',
  PrivacyPolicy: 'Privacy_Policy',
  TermsAndConditionsITR: 'Terms_And_Conditions_ITR',
  PrivacyPolicyITR: 'Privacy_Policy_ITR',
  TermsAndConditionsERI: 'Terms_And_Conditions_ERI',
  PrivacyPolicyERI: 'Privacy_Policy_ERI',
} as const;
export type ConsentType = (typeof ConsentType)[keyof typeof ConsentType];

export const ProductType = { PACK: 'pack', SINGLE_FUND: 'single-fund' } as const;
export type ProductType = (typeof ProductType)[keyof typeof ProductType];

/** The kind of an order item, as order records report it. */
export const InvestmentType02 = names(
  'LUMPSUM_MF_ORDER_ITEM',
  'SIP_MF_ORDER_ITEM',
  'REDEEM_MF_ORDER_ITEM',
  'INSTANTREDEEM_MF_ORDER_ITEM',
  'PRIME_SIP_MF_ORDER_ITEM',
);
export type InvestmentType02 = keyof typeof InvestmentType02;

export const OrderStatus = names(
  'PAYMENT_ISSUE',
  'PROCESSING',
  'UPCOMING_ORDER',
  'DELAY_FROM_AMC',
  'ORDER_UNSUCCESSFUL',
  'ORDER_COMPLETE',
  'KYC_PENDING',
  'CANCELLED',
  'KYC_PROCESSING',
  'CREATED',
);
export type OrderStatus = keyof typeof OrderStatus;

/** How an order, or one step of its tracking, is shown. */
export const OrderState = names('WARNING', 'ERROR', 'PROCESSING', 'SUCCESS');
export type OrderState = keyof typeof OrderState;

export const FundSearchModes = {
  NORMAL: 'normal',
  COMPARE_CART_ADD: 'compareCartAdd',
  COMPARE_CART_MODIFY: 'compareCartModify',
  WATCHLIST_ADD: 'watchListAdd',
} as const;
export type FundSearchModes = (typeof FundSearchModes)[keyof typeof FundSearchModes];

export const FundCompareModes = { CART_COMPARE: 'cartCompare', WATCHLIST_COMPARE: 'watchlistCompare' } as const;
export type FundCompareModes = (typeof FundCompareModes)[keyof typeof FundCompareModes];

export const ORDER_BY = names('ascending', 'descending');
export type ORDER_BY = keyof typeof ORDER_BY;

/** Where a postponed rating prompt may be shown; the number is what is stored. */
export const RatingLazyPoint = { HOME_SCREEN: 0, 0: 'HOME_SCREEN' } as const;

/** The server's answer to a SIP switch whose one-time code has been verified already. Kept, although nothing uses it. */
export const OtpStatus = names('ALREADY_VERIFIED');
