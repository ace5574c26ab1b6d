import type { Settings } from '@/services/readSettings';

/**
 * Addresses that canvases use. Canvases are plain data and can't read the settings, so the app and the sandbox pass the
 * addresses in.
 */
export interface Hosts {
  /** Base of the maker's web API and pages. */
  webApi: string;
  webSite: string;
  /** The maker's second domain, which holds the terms and the help pages. */
  termsSite: string;
  /** Pictures and templates. */
  assets: string;
  supportMail: string;
  /** The intermediary's number at the tax office. */
  intermediaryNumber: string;
  /** The tax office's own pages. */
  taxPortal: string;
  /** Sites on which users get statements of their gains. */
  brokers: { cams: string; kfintech: string; zerodha: string; upstox: string; groww: string; fivePaisa: string };
  /** Names this app to the one broker that asks for it. */
  fivePaisaVendorKey: string;
}

export const hostsOf = (settings: Settings): Hosts => ({
  webApi: settings.TALLIX_BASE_URL,
  webSite: settings.WEB_SITE,
  termsSite: settings.TERMS_SITE,
  assets: settings.ASSET_HOST,
  supportMail: settings.SUPPORT_EMAIL,
  intermediaryNumber: settings.INTERMEDIARY_NUMBER,
  taxPortal: settings.TAX_PORTAL,
  brokers: {
    cams: settings.CAMS_SITE,
    kfintech: settings.KFINTECH_SITE,
    zerodha: settings.ZERODHA_SITE,
    upstox: settings.UPSTOX_SITE,
    groww: settings.GROWW_SITE,
    fivePaisa: settings.FIVE_PAISA_SITE,
  },
  fivePaisaVendorKey: settings.FIVE_PAISA_VENDOR_KEY,
});
