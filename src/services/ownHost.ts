import { settings } from './settings';

/** The maker's own sites. Whole origins are compared, so that http is refused for a site that uses https. */
const OWN_ORIGINS = new Set(
  [
    settings.TALLIX_BASE_URL,
    settings.WEB_SITE,
    settings.MARKET_PLACE_BASE_URL,
    settings.TAX_CALCULATOR,
    settings.FILING_FORM16_API,
  ].map((address) => new URL(address).origin),
);

/** Whether a page or a download may get the user's session cookie. Accepts any text. */
export function isOwnHost(address: string): boolean {
  try {
    return OWN_ORIGINS.has(new URL(address).origin);
  } catch {
    return false;
  }
}
