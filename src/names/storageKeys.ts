/** Keys of the encrypted store. The values are strings; the code that writes a key decides on their format. */
export const AUTH_KEY = 'auth_key';
export const IS_MOBILE_VERIFIED = 'is_mobile_verified';
export const MOBILE_VERIFICATION_SKIP_COUNT = 'mobile_verification_skip_count';
export const USER_ID = 'user_id';
export const FCM_TOKEN = 'fcm_token';
/** Set on sign-out, until the push service has deleted the push token of the user who signed out. */
export const FORMER_PUSH_TOKEN = 'FORMER_PUSH_TOKEN';
export const USER_CONSENT = 'USER_CONSENT';
export const USER_CONSENT_MF = 'USER_CONSENT_MF';
export const VISITED_STORIES = 'VISITED_STORIES';
export const EMAIL_ID = 'EMAIL_ID';
export const PHONE_NO = 'PHONE_NO';
export const WAITING_DEEPLINK = 'WAITING_DEEPLINK';
/** The link whose page was open when the server ended the session, after the id of the user and a space. */
export const ENDED_DEEPLINK = 'ENDED_DEEPLINK';
/** A link that a signed-out user has tapped. It is opened once they have signed in, even if the app ends before. */
export const TAPPED_DEEPLINK = 'TAPPED_DEEPLINK';
export const FUND_PAGE_DEEPLINK = 'FUND_PAGE_DEEPLINK';
export const TAX_RETURN_DEEPLINK = 'TAX_RETURN_DEEPLINK';
export const BUDGET_PAGE_DEEPLINK = 'BUDGET_PAGE_DEEPLINK';
/** When one of these links and pages was last stored to be opened after sign-in. */
export const AFTER_SIGN_IN_SINCE = 'HEADING_SINCE';
export const IS_QUESTIONARE_DONE = 'IS_QUESTIONARE_DONE';
export const SKIP_FOR_NOW_CLICKED = 'SKIP_FOR_NOW_CLICKED';
export const RATE_APP_AFTER_FILING = 'RATE_APP_AFTER_FILING';
export const THEME = 'theme';
export const APPLE_EMAIL = 'apple_email';
export const CART = 'CART';
export const SHOW_CATEGORY_CHART = 'SHOW_CATEGORY_CHART';
export const DEEP_SLEEP_START_TIME = 'DEEP_SLEEP_START_TIME';
export const PAUSE_START_TIME = 'PAUSE_START_TIME';
export const CONSECUTIVE_NUDGE_CLOSES = 'CONSECUTIVE_NUDGE_CLOSES';
export const RATING_SHEET_OPEN = 'RATING_SHEET_OPEN';
export const IN_APP_TRIGGER_META = 'IN_APP_TRIGGER_META';
export const UPI_IDS = 'UPI_IDS';
export const LATEST_PAYMENT_INFO = 'LATEST_PAYMENT_INFO';
export const SHOW_PAYMENT_GUIDELINE = 'SHOW_PAYMENT_GUIDELINE';
export const SPLASH_VERSION = 'SPLASH_VERSION';
export const MOBILE_NUDGE_VIEW_COUNT = 'MOBILE_NUDGE_VIEW_COUNT';
export const VIRTUAL_PORTFOLIO_INTRO_VIEWED = 'VIRTUAL_PORTFOLIO_INTRO_VIEWED';
export const AB_TESTING_RESPONSE = 'AB_TESTING_RESPONSE';
export const MANDATORY_ACTION = 'MANDATORY_ACTION';
export const IS_APP_LOCK_ENABLED = 'isAppLockEnabled';
/** How the list of holdings shows their returns. */
export const RENDER_OPTION_KEY = 'PortfolioDashboardMyInvestmentsComponentInvestmentCard_RenderOptionKey';
/** When a return was sent to the tax office, until its outcome is known. */
export const FILING_UNDER_WAY = 'FILING_UNDER_WAY';
/** Why the tax office refused the last attempt to file. */
export const FILING_REFUSAL = 'FILING_REFUSAL';
/** Uploaded capital gains reports for which the user still has to enter details. */
export const UNFINISHED_REPORTS = 'UNFINISHED_REPORTS';
/** Imports whose request got no answer, so that it is unknown whether the server has begun them. */
export const IMPORTS_UNCLEAR = 'IMPORTS_UNCLEAR';
/** Payments and mandates that the bank has accepted, but that the app has not yet reported to the server. */
export const UNREPORTED_PAYMENTS = 'UNREPORTED_PAYMENTS';
/** Tasks in flight (`app/inFlight`), until the user has read how they ended. */
export const IN_FLIGHT_TASKS = 'ERRANDS';
/** The values of the two keys above when the server ended the session, by user id. */
export const ENDED_SESSION_TASKS = 'ENDED_ERRANDS';
// Kept, although nothing is stored under them today.
export const INVESTMENT_OTP_TOKEN = 'INVESTMENT_OTP_TOKEN';
export const EVERIFY_SUBMISSION = 'EVERIFY_SUBMISSION';
/** Not a key of the store, but a file: the pages of the tax return, without data of the user. */
export const FILING_WORKFLOW_FILE = 'filing_workflow';
