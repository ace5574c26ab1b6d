/** Names under which values live in the encrypted store. Values are text; the writer of a name decides its form. */
export const AUTH_KEY = 'auth_key';
export const IS_MOBILE_VERIFIED = 'is_mobile_verified';
export const MOBILE_VERIFICATION_SKIP_COUNT = 'mobile_verification_skip_count';
export const USER_ID = 'user_id';
export const FCM_TOKEN = 'fcm_token';
/** Set from a sign-out until the push service has taken back the token of whoever left. */
export const FORMER_PUSH_TOKEN = 'FORMER_PUSH_TOKEN';
export const USER_CONSENT = 'USER_CONSENT';
export const USER_CONSENT_MF = 'USER_CONSENT_MF';
export const VISITED_STORIES = 'VISITED_STORIES';
export const EMAIL_ID = 'EMAIL_ID';
export const PHONE_NO = 'PHONE_NO';
export const WAITING_DEEPLINK = 'WAITING_DEEPLINK';
/** What a link had opened when the server ended the session, after the id of who had tapped it. */
export const ENDED_DEEPLINK = 'ENDED_DEEPLINK';
/** A link that a visitor has tapped, until they have signed in: the app may end while they read their code. */
export const TAPPED_DEEPLINK = 'TAPPED_DEEPLINK';
export const FUND_PAGE_DEEPLINK = 'FUND_PAGE_DEEPLINK';
export const TAX_RETURN_DEEPLINK = 'TAX_RETURN_DEEPLINK';
export const BUDGET_PAGE_DEEPLINK = 'BUDGET_PAGE_DEEPLINK';
/** When a visitor has last headed for one of them. */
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
export const INVESTMENT_OTP_TOKEN = 'INVESTMENT_OTP_TOKEN';
export const MOBILE_NUDGE_VIEW_COUNT = 'MOBILE_NUDGE_VIEW_COUNT';
export const VIRTUAL_PORTFOLIO_INTRO_VIEWED = 'VIRTUAL_PORTFOLIO_INTRO_VIEWED';
export const AB_TESTING_RESPONSE = 'AB_TESTING_RESPONSE';
export const MANDATORY_ACTION = 'MANDATORY_ACTION';
export const IS_APP_LOCK_ENABLED = 'isAppLockEnabled';
export const EVERIFY_SUBMISSION = 'EVERIFY_SUBMISSION';
/** How the list of holdings shows their returns. */
export const RENDER_OPTION_KEY = 'PortfolioDashboardMyInvestmentsComponentInvestmentCard_RenderOptionKey';
/** When a return was sent to the tax office, until it is known what came of it. */
export const FILING_UNDER_WAY = 'FILING_UNDER_WAY';
/** Why the tax office refused the last attempt to file. */
export const FILING_REFUSAL = 'FILING_REFUSAL';
/** Capital gains reports that still need details of the user. */
export const UNFINISHED_REPORTS = 'UNFINISHED_REPORTS';
/** Imports of which nobody knows whether they have begun. */
export const IMPORTS_UNCLEAR = 'IMPORTS_UNCLEAR';
/** Payments and mandates that the bank has agreed to, and the server has not heard of. */
export const UNREPORTED_PAYMENTS = 'UNREPORTED_PAYMENTS';
/** What the user has left the app for, until they have been told how it ended. */
export const IN_FLIGHT_TASKS = 'ERRANDS';
/** Both as they stood when the server ended the session, with the id of whose they are. */
export const ENDED_SESSION_TASKS = 'ENDED_ERRANDS';
