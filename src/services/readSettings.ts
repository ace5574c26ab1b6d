/** The sandbox's values. A text that begins with "/" is a path on the sandbox's own address. */
const SANDBOX = {
  GRAPHQL_API: '/graphql',
  FILING_GRAPHQL_API: '/filing/graphql',
  /** Base of the maker's web API and pages; paths are appended to it. */
  TALLIX_BASE_URL: '/tallix',
  REST_API: '/rest',
  LEADSQUARED_BASE_URL: '/crm',
  /** Empty: errors are reported to the sandbox's own recorder. */
  SENTRY_DSN: '',
  ENV: 'prod',
  REMOTE_CONFIG_KEY: 'app_settings',
  REMOTE_CONFIG_META_KEY: 'app_update',
  ALGOLIA_APP_ID: 'SANDBOX',
  ALGOLIA_API_KEY: 'search-only',
  ALGOLIA_FUND_INDEX_KEY: 'funds',
  ALGOLIA_FUND_INDEX_5YRS_RETURN_DESC_KEY: 'funds_5yrs_return_desc',
  ALGOLIA_FUND_INDEX_MIN_SIP_AESC_KEY: 'funds_min_sip_asc',
  ALGOLIA_FUND_INDEX_MIN_AMT_AESC_KEY: 'funds_min_amt_asc',
  /** Scheme and host of the product's own links. */
  BRANCH_LINK: '/links',
  /** The attribution service's key; without one the phone's own links reach the app directly. */
  BRANCH_KEY: '',
  GOOGLE_WEB_CLIENT: 'sandbox-web-client',
  GOOGLE_IOS_CLIENT: 'sandbox-ios-client',
  MARKET_PLACE_BASE_URL: '/marketplace',
  TAX_CALCULATOR: '/pages/tax-calculator',
  /** The app's page in the store for iPhones. */
  APP_STORE_LINK: '/pages/app-store',
  /** The service that streams the Union Budget, and the maker's identifiers there. */
  BUDGET_STREAM_HOST: '/pages',
  BUDGET_STREAM_PUBLISHER: 'vontra',
  BUDGET_STREAM_EVENT: 'union-budget',
  BUDGET_STREAM_TOKEN: 'sandbox',
  FILING_FORM16_API: '/form16',
  WEB_SITE: '/pages',
  /** The maker's second domain: terms and help pages of tax filing. */
  TERMS_SITE: '/pages',
  TAX_PORTAL: '/pages/tax-portal',
  /** The tax office's number for the company that submits the returns. */
  INTERMEDIARY_NUMBER: 'ERIP000000',
  /** Pages where brokers and registrars give out statements of gains. */
  CAMS_SITE: '/pages/cams',
  KFINTECH_SITE: '/pages/kfintech',
  ZERODHA_SITE: '/pages/zerodha',
  UPSTOX_SITE: '/pages/upstox',
  GROWW_SITE: '/pages/groww',
  FIVE_PAISA_SITE: '/pages',
  FIVE_PAISA_VENDOR_KEY: 'sandbox-vendor',
  ASSET_HOST: '/assets',
  /** Scheme and host of the video service, whose player shows the videos of the feeds. */
  VIDEO_HOST: '/video',
  /** Address that the search client talks to; empty for the hosted service itself. */
  ALGOLIA_HOST: '/search',
  /** A public register of bank branches: the code is the path. */
  IFSC_LOOKUP: '/ifsc',
  FUNNEL_METRICS_URL: '/tallix',
  SUPPORT_EMAIL: 'support@vontra.example',
  /** Mailbox for questions about investments. */
  INVEST_EMAIL: 'invest@vontra.example',
  /** Mailbox to which users forward the registrar's statement. */
  IMPORT_EMAIL: 'import@vontra.example',
} as const;

export type SettingName = keyof typeof SANDBOX;
export type Settings = Readonly<Record<SettingName, string>>;

const MAY_BE_EMPTY: readonly SettingName[] = ['SENTRY_DSN', 'ALGOLIA_HOST', 'BRANCH_KEY'];

function isAddress(text: string): boolean {
  try {
    return ['http:', 'https:'].includes(new URL(text).protocol);
  } catch {
    return false;
  }
}

const isPath = (name: SettingName) => SANDBOX[name].startsWith('/');

const failure = (name: SettingName, problem: string) => new Error(`The build setting EXPO_PUBLIC_${name} ${problem}.`);

function check(name: SettingName, value: string): string {
  if (value === '') {
    if (MAY_BE_EMPTY.includes(name)) return value;
    throw failure(name, 'is empty');
  }
  if (isPath(name) && !isAddress(value)) {
    throw failure(name, `is not a web address: "${value}"`);
  }
  return value;
}

/**
 * A build that sets one address must set them all: a missing one would point to a developer's machine. Throws for a
 * missing or malformed setting, since a half-configured build must not reach a user.
 */
export function readSettings(given: Partial<Record<SettingName, string>>, sandboxOrigin: string): Settings {
  const names = Object.keys(SANDBOX) as SettingName[];
  const onSandbox = !names.some((name) => isPath(name) && given[name] !== undefined);
  const entries = names.map((name) => {
    const value = given[name]?.trim();
    if (value !== undefined) return [name, check(name, value)];
    if (!onSandbox && !MAY_BE_EMPTY.includes(name)) throw failure(name, 'is missing');
    if (!onSandbox) return [name, ''];
    return [name, isPath(name) ? sandboxOrigin + SANDBOX[name] : SANDBOX[name]];
  });
  return Object.freeze(Object.fromEntries(entries)) as Settings;
}
