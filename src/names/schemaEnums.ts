import { names } from './names';

/**
 * The enumerations of the server's schema. The texts are the server's own, misspellings included. The server may send
 * a value that is missing here, so code that reads one needs a fallback.
 */

// Orders, carts and payments
export const InvestmentType = names(
  'LUMPSUM_MF',
  'SIP_MF',
  'REDEEM_MF',
  'INSTANTREDEEM_MF',
  'LUMPSUM_REVERSAL_MF',
  'SIP_REVERSAL_MF',
  'PRIME_SIP_MF',
  'SWITCH_IN',
);
export type InvestmentType = keyof typeof InvestmentType;

export const OrderType = names(
  'LUMPSUM_MF_ORDER_ITEM',
  'SIP_MF_ORDER_ITEM',
  'REDEEM_MF_ORDER_ITEM',
  'INSTANTREDEEM_MF_ORDER_ITEM',
  'PRIME_SIP_MF_ORDER_ITEM',
);
export type OrderType = keyof typeof OrderType;

export const SupportedItemTypes = names('LUMPSUM_MF', 'SIP_MF');
export type SupportedItemTypes = keyof typeof SupportedItemTypes;

export const PaymentMode = names('UPI', 'NET_BANKING');
export type PaymentMode = keyof typeof PaymentMode;

export const PaymentProvider = names('MANDATE', 'PAYMENT_LINK', 'DIRECT_MANDATE');
export type PaymentProvider = keyof typeof PaymentProvider;

export const UseCase = names('DIRECT', 'REGULAR', 'TPV');
export type UseCase = keyof typeof UseCase;

export const ErrorFomat = names('ERROR_PAGE_CTA_1', 'ERROR_PAGE_CTA_2', 'ERROR_BANNER');
export type ErrorFomat = keyof typeof ErrorFomat;

export const DowntimeSeverity = names('HIGH', 'MEDIUM', 'LOW');
export type DowntimeSeverity = keyof typeof DowntimeSeverity;

export const RedemptionType = names('INSTA_REDEEM', 'NORMAL_REDEEM');
export type RedemptionType = keyof typeof RedemptionType;

export const RedemptionOtpRequestType = names('NEW_OTP', 'RESEND_OTP', 'VERIFY_OTP');
export type RedemptionOtpRequestType = keyof typeof RedemptionOtpRequestType;

// Funds and the fund page
export const PlanType = names('GROWTH', 'DIVIDEND_REINVEST', 'DIVIDEND_PAYOUT');
export type PlanType = keyof typeof PlanType;

export const DividendFrequency = names(
  'NONE',
  'DAILY',
  'WEEKLY',
  'SEMI_MONTHLY',
  'MONTHLY',
  'QUARTERLY',
  'SEMI_ANNUALLY',
  'ANNUALLY',
);
export type DividendFrequency = keyof typeof DividendFrequency;

export const NfoState = names('UPCOMING', 'LIVE', 'CLOSED');
export type NfoState = keyof typeof NfoState;

export const ComponentType = names(
  'HEADER',
  'CHART',
  'INFO',
  'MINI_INSIGHTS',
  'COLLAPSIBLE',
  'SIMILAR_FUNDS',
  'QUOTE',
  'NFO_DETAIL',
);
export type ComponentType = keyof typeof ComponentType;

export const CollapsibleType = names(
  'FAQ',
  'COMPARE_SBFD',
  'HOLDING_SECTOR',
  'CHARGE_MF',
  'FUND_MANAGER',
  'INSIGHTS',
  'COMPARE_TOP_FUNDS',
  'DIVIDEND_DETAILS',
);
export type CollapsibleType = keyof typeof CollapsibleType;

export const ComparisonType = names(
  'CAPTURE',
  'SHARPE',
  'BETA',
  'ALPHA',
  'CREDIT_RATING',
  'YIELD_MATURITY',
  'MODIEFIED_DURATION',
);
export type ComparisonType = keyof typeof ComparisonType;

export const QuoteType = names('FACT', 'MESSAGE');
export type QuoteType = keyof typeof QuoteType;

export const SocialLabelIcon = names(
  'DEFAULT',
  'CALENDAR',
  'EQUITY',
  'FIRE',
  'HIGH_RETURNS',
  'HOUR_GLASS_HIGH',
  'INVESTORS_CHOICE',
  'LOW_RISK',
  'MONTHLY_PERFORMER',
  'MOST_CONSISTENT',
  'NEW_INVESTOR',
  'POPULAR_PICKS',
  'PRO_INVESTOR',
  'TAX_INVOICE',
  'TODAYS_PICK',
  'TOP_BRAND',
);
export type SocialLabelIcon = keyof typeof SocialLabelIcon;

// Holdings, transactions and SIPs
export const MfTransactionsStatus = names('PROCESSING', 'COMPLETE', 'FAILED', 'REVERSAL');
export type MfTransactionsStatus = keyof typeof MfTransactionsStatus;

export const SipStatus = names('ACTIVE', 'PAUSED', 'CANCELLED');
export type SipStatus = keyof typeof SipStatus;

export const SimplifiedSipSwitchStatus = names('NOT_INITIATED', 'SUCCESS', 'PROCESSING', 'FAIL');
export type SimplifiedSipSwitchStatus = keyof typeof SimplifiedSipSwitchStatus;

// The user, KYC and bank accounts
export const Gender = { MALE: 'Male', FEMALE: 'Female', OTHER: 'Other' } as const;
export type Gender = (typeof Gender)[keyof typeof Gender];

export const MaritalStatus = names('MARRIED', 'UNMARRIED', 'DIVORCED');
export type MaritalStatus = keyof typeof MaritalStatus;

export const PendingActions = names(
  'KYC',
  'MANDATE',
  'SIP_IS_AVAILABLE_TO_BE_LINKED',
  'PENNY_DROP_PENDING',
  'MANDATE_DIRECT',
  'OPS_APPROVAL_PENDING_FOR_BANK_DETAILS',
  'PENNY_DROP_NOT_DONE',
  'KYC_ADDITIONAL_INFO_PENDING',
  'KYC_MODIFICATION',
);
export type PendingActions = keyof typeof PendingActions;

export const CurrentKycStatus = names(
  'NOT_AVAILABLE',
  'DOCUMENT_UPLOAD_PENDING',
  'DOCUMENT_UPLOADED',
  'VERIFIED_BY_SUPPORT_TEAM',
  'DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM',
  'UNDER_PROCESS_ON_KRA',
  'APPROVED_BY_KRA',
  'ACTION_REQUIRED_ON_KRA',
  'ALREADY_VERIFIED',
);
export type CurrentKycStatus = keyof typeof CurrentKycStatus;

export const KycTrackerStep = names('UPLOAD_DOCS', 'OPS_VERFIFICATION', 'KRA_VERIFICATION', 'KYC_APPROVAL');
export type KycTrackerStep = keyof typeof KycTrackerStep;

export const SimplifiedKycTrackStatus = names('NOT_INITIATED', 'PROCESSING', 'SUCCESS', 'FAIL');
export type SimplifiedKycTrackStatus = keyof typeof SimplifiedKycTrackStatus;

export const NdmlUpdateSimplifiedStatus = names(
  'VALID_AND_KYC_VERIFIED_DETAILS_UDPATED',
  'VALID_USER_NO_KYC_DETAILS_UPDATED',
  'INVALID_USER_DETAILS_NOT_UDAPTED',
  'TECHNICAL_ERROR',
);
export type NdmlUpdateSimplifiedStatus = keyof typeof NdmlUpdateSimplifiedStatus;

export const NdmlUpdateError = names(
  'KYC_STATUS_NOT_VALID_FOR_OPERATION',
  'UNEXPECTED_RESPONSE_RECEIVED_FROM_NDML',
  'INVALID_NATIONALITY_STATUS',
  'INVALID_PAN',
  'PAN_FETCH_LIMIT_EXHAUSTED',
  'INVALID_DOB',
  'PAN_ALREADY_REGISTERED_WITH_ANOTHER_EMAIL',
  'CLIENT_TECHNICAL_ERROR',
);
export type NdmlUpdateError = keyof typeof NdmlUpdateError;

export const NdmlUpdateStatus = names(
  'DETAIL_NOT_FETCHED',
  'FETCH_SUCCEED',
  'ALREADY_FETCHED',
  'DETAILS_NOT_UPDATED',
  'PERSONAL_DETAILS_UPDATED',
  'CLIENT_ERROR',
);
export type NdmlUpdateStatus = keyof typeof NdmlUpdateStatus;

export const BankDetailsRectifyMode = names('MANUAL', 'DOCUMENT_UPLOAD');
export type BankDetailsRectifyMode = keyof typeof BankDetailsRectifyMode;

// The practice portfolio
export const VirtualOrderType = names('SIP_ORDER', 'LUMPSUM_ORDER', 'REDEMPTION_ORDER');
export type VirtualOrderType = keyof typeof VirtualOrderType;

export const VirtualOrderStatus = names('ORDER_COMPLETE');
export type VirtualOrderStatus = keyof typeof VirtualOrderStatus;

export const VirtualTransactionType = names('SIP', 'LUMPSUM', 'REDEMPTION');
export type VirtualTransactionType = keyof typeof VirtualTransactionType;
