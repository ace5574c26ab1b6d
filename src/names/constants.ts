import { names } from './names';

// Attribution events, logged when a step of the user's journey is done
export const BRANCH_PERSONAL_DETAILS_FILLED = 'PersonalDetailsFilled';
export const BRANCH_BANK_DETAILS_FILLED = 'BankDetailsFilled';
export const BRANCH_NOMINEE_DETAILS_FILLED = 'NomineeDetailsFilled';
export const BRANCH_PAYMENT_INITIATED = 'PaymentInitiated';
export const BRANCH_FORM16_UPLOADED = 'Form16Uploaded';
export const BRANCH_ITR_FILED = 'ITR_FILING_DONE';

/** Activity codes of the CRM. */
export const LeadsquaredEvents = {
  EVENT_SIGNUP_SUCCESS: 272,
  EVENT_SCREEN_VIEW: 273,
  EVENT_LOGIN_SUCCESS: 274,
  EVENT_PAYMENT_STATUS: 275,
} as const;

/** The CRM's field names for the values of an activity. The same field holds something else in each activity. */
export const LeadsquaredEventFields = {
  EVENT_SCREEN_VIEW: {
    source: 'mx_Custom_1',
    screenName: 'mx_Custom_2',
    productId: 'mx_Custom_3',
    productName: 'mx_Custom_4',
    investmentAmount: 'mx_Custom_5',
  },
  EVENT_PAYMENT_STATUS: {
    source: 'mx_Custom_1',
    productId: 'mx_Custom_2',
    productName: 'mx_Custom_3',
    investmentAmount: 'mx_Custom_4',
    paymentStatus: 'mx_Custom_5',
  },
} as const;

// KYC and onboarding
export const KYCStatus = names(
  'NOT_VERIFIED',
  'NOT_KNOWN',
  'NOT_AVAILABLE',
  'SIGNZY_REJECTED',
  'SIGNZY_DRAFT',
  'SIGNZY_PENDING',
  'VERIFIED',
  'DOCS_SUBMITTED',
  'UNDER_PROCESS',
  'DOCS_UPLOADED',
  'KRA_DOWN',
  'UNABLE_TO_CHECK',
  'ON_HOLD',
  'INVALID_PAN',
  'REJECTED',
  'THIRD_PARTY_FAILURE',
  'DOCS_INCOMPLETE',
);
export type KYCStatus = keyof typeof KYCStatus;

/** The next step that the KYC screens offer. */
export const KYCAction = { START: 0, NO_ACTION: 1, WAIT: 2, ERROR: 3, CONTACT_SUPPORT: 4 } as const;
export type KYCAction = (typeof KYCAction)[keyof typeof KYCAction];

const individualsOnly = (holder: string) =>
  `This seems a ${holder}'s PAN. We, at the moment, support investments from individual PANs only`;

/** The fourth letter of a PAN tells what kind of holder it has. Only individuals may invest, so these are refused. */
export const panErrorsList = {
  H: individualsOnly('HUF'),
  F: individualsOnly('Firm'),
  C: individualsOnly('Company'),
  A: individualsOnly('AOP'),
  T: individualsOnly('Trust'),
  B: individualsOnly('BOI'),
  L: individualsOnly('Local Authority'),
  J: individualsOnly('Artificial Judicial Person'),
  G: individualsOnly('Government Agency'),
} as const;
/** Kept, although nothing uses it today. */
export const notSupportedPanList: readonly string[] = Object.keys(panErrorsList);

/** Value of the parameter `triggeredFrom` of screens that are opened as a step of the account set-up. */
export const USER_DETAILS_WORKFLOW = 'USER_DETAILS_WORKFLOW';

/** How many bank accounts a user may have. */
export const MOST_ACCOUNTS = 5;
export const TOO_MANY_ACCOUNTS = `Maximum ${MOST_ACCOUNTS} banks allowed`;

// Bank account verification. The last two outcomes are the app's own.
export const PENNYDROP_BANK_STATUS = {
  ACCOUNT_INVALID: 'INVALID',
  ACCOUNT_NAME_MISMATCH: 'NAME_CHECK_FAILED',
  API_TECHNICAL_ERROR: 'TECHNICAL_ERROR',
  ACCOUNT_ACTIVE: 'ACTIVE',
  CLIENT_ERROR: 'CLIENT_ERROR',
  CLIENT_TIMEOUT: 'CLIENT_TIMEOUT',
} as const;
export type PENNYDROP_BANK_STATUS = (typeof PENNYDROP_BANK_STATUS)[keyof typeof PENNYDROP_BANK_STATUS];

export const PENNYDROP_SOURCE = names('REDEMPTION', 'INVESTMENT', 'BEFORE_INVESTMENT');
export type PENNYDROP_SOURCE = keyof typeof PENNYDROP_SOURCE;

// Orders, SIPs, imports, collections
/** Days from today before which the next SIP instalment cannot fall. */
export const MINIMUM_SIP_INTERVAL = 21;

/** A scheduled order can be cancelled only while its processing date is more days away than this. */
export const ORDER_CANCELLATION_TIME_THRESHOLD = 2;

/** Kept, although nothing uses it today. */
export const SIMPLFIED_ORDER_ITEMS_STATUS = names(
  'UPCOMING_ORDER',
  'CANCELLED',
  'KYC_PROCESSING',
  'PROCESSING',
  'CREATED',
  'KYC_PENDING',
);

export const IMPORT_FUND_MODES = names(
  'FORWARD_EMAIL',
  'UPLOAD',
  'GMAIL',
  'PERIODICALLY_AUTO_TRACK',
  'GMAIL_RETRY',
  'GMAIL_REFRESH',
);
export type IMPORT_FUND_MODES = keyof typeof IMPORT_FUND_MODES;

/** The screen that a fund-collection card opens; the first when a card names none. */
export const CollectionTargets = names('COLLECTION_FUND_LIST', 'NFO_LIST', 'SOCIAL_LABEL');
export type CollectionTargets = keyof typeof CollectionTargets;

// Connectivity
/** A request was not sent since there is no connection. The user has already read that, so screens show no error. */
export const NO_INTERNET_ERROR_HANDLED = 'NO_INTERNET_ERROR_HANDLED';
export const INTERNET_CONNECTION_NOT_AVAILABLE = 'INTERNET CONNECTION NOT AVAILABLE';
export const ERRORS_TO_IGNORE: string[] = [NO_INTERNET_ERROR_HANDLED, 'TypeError: Network request failed'];

// Sizes
export const DEFAULT_OTP_LENGTH = 6;

/** The design's sizes, in layout units. Kept, although nothing uses most of them today. */
export const VARIABLES = {
  size: {
    humongous: 48,
    huger1: 36,
    huger2: 30,
    huger3: 30,
    huger: 28,
    huge: 24,
    hugish: 22,
    largerish: 20,
    larger19: 19,
    larger: 18,
    large: 16,
    largish: 15,
    normal: 14,
    small: 12,
    smaller: 11,
    tiny: 10,
    tiny9: 9,
    mediumlarge: 20,
  },
  lineHeight: {
    humongous: 48,
    huger1: 40,
    huger3: 32,
    huger: 28,
    huger2: 26,
    huge1: 24,
    huge: 23,
    hugish: 22,
    larger: 20,
    large18: 18,
    large: 16,
    normal: 14,
    small: 12,
    smaller: 11,
  },
  letterSpacing: { nano: 0.01, tiny: 0.05 },
  font: { INTER: 'Inter', NUNITO: 'Nunito' },
  view: {
    height4: 4,
    height6: 6,
    width8: 8,
    width24: 24,
    width30: 30,
    width40: 40,
    height46: 46,
    width50: 50,
    height54: 54,
    height56: 56,
    height64: 64,
    height75: 75,
    height224: 224,
    height468: 468,
  },
  image: { width10: 10, width14: 14, width24: 24, width32: 32, width40: 40 },
  elevation: { value6: 6, value10: 10 },
} as const;
