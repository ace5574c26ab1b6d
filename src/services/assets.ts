import { settings } from './settings';

/** Without a slash at its end: the server's picture paths begin with one. */
export const SAVE_ASSET_BASE_URL = `${settings.ASSET_HOST}/Ravonne`;

/** The address of a picture that the server names either by a path on the asset host or by a full address. */
export const assetAddress = (path: string) => (path.startsWith('/') ? SAVE_ASSET_BASE_URL + path : path);

const image = (name: string) => `${SAVE_ASSET_BASE_URL}/images/${name}`;

/** Shown for a user without a photo. */
export const DEFAULT_DISPLAY_PICTURE = image('profile.png');
/** Invites a visitor to file the income-tax return; 703 by 500. */
export const FILE_RETURN_BANNER = image('file_itr_skip_home.png');
/** Shows the steps to a filed return; 1312 by 640. */
export const FILING_STEPS_BANNER = image('filing_in_steps.png');
/** Leads to the experts who file for others; 1328 by 1060. */
export const EXPERT_FILING_BANNER = image('expert_assisted_filing.png');
/** What the registrar's statement of all funds looks like. */
export const SAMPLE_STATEMENT = image('samplecas.png');
export const GENERIC_ERROR_IMAGE_URL = image('failure_generic.png');
// Kept, although no screen shows them today.
export const DEFAULT_BANK_LOGO = image('bank.png');
export const DEFAULT_PDF_ICON = image('pdf.png');

export const T_AND_C_URL = `${settings.WEB_SITE}/s/terms`;

/** Pages whose downloads the web view turns into saved files; an address must equal an entry exactly. */
export const BLOB_DOWNLOAD_URLS: readonly string[] = [`${settings.WEB_SITE}/save/rent`];

export const commonConstants = {
  email: { invest: settings.INVEST_EMAIL, support: settings.SUPPORT_EMAIL, imports: settings.IMPORT_EMAIL },
} as const;
