import { settings } from './settings';

/** The maker's own sites. Comparing whole origins also refuses an unencrypted twin of an encrypted one. */
const OWN_ORIGINS = new Set(
  [
    settings.TALLIX_BASE_URL,
    settings.WEB_SITE,
    settings.MARKET_PLACE_BASE_URL,
    settings.TAX_CALCULATOR,
    settings.FILING_FORM16_API,
  ].map((address) => new URL(address).origin),
);

/** Whether a page or download may be given the user's session. Any address may be asked about. */
export function isOwnHost(address: string): boolean {
  try {
    return OWN_ORIGINS.has(new URL(address).origin);
  } catch {
    return false;
  }
}
