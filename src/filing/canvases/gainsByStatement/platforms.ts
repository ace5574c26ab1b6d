/*
 * Holds the table of brokers and registrars and turns it into flat records for the canvas on which
 * the user picks one. A row is written once and yields one record for each class of assets it
 * covers, so that the canvas can filter by class with a plain comparison. The hosts come in as an
 * argument, which keeps the addresses out of the table: links, icons and import addresses are
 * joined when the records are built. The table itself is also used to translate a server code into
 * a display name.
 */
import { CapitalAssetType, SupportedPlatformActions } from '@/filing/enums';
import type { Hosts } from '@/filing/hosts';
import { season } from '@/filing/season';
import type { Json } from '@/workflow/types';

/** A step in the instructions for getting a report: a text, or a text with a link after it. */
type Step = string | readonly [text: string, site: keyof Hosts['brokers'], path: string];

/**
 * The optional fields may be left out for a platform that has no upload, such as 5paisa.
 * `platformRecords` then fills in empty texts and a null list of steps. The `id` is repeated in
 * the records of a platform with two classes of assets, so it identifies a record only together
 * with `asset`.
 */
interface Platform {
  id: string;
  name: string;
  /** The server's name for it. */
  code: string;
  /**
   * Typed by the keys of the enum, while the rows assign its values, so each value used here has
   * to be spelled like its key. Zerodha lists two classes and gives two records that differ in
   * `asset` alone; Upstox lists one and gives one.
   */
  assets: (keyof typeof CapitalAssetType)[];
  /**
   * Decides which buttons the user gets. Only IMPORT adds `importUrls` to the record. Groww has
   * UPLOAD_AND_IMPORT and gets none, because its login links are queried when the user asks for
   * them.
   */
  offers: keyof typeof SupportedPlatformActions;
  /**
   * Just the file name; `platformRecords` puts the image folder of `hosts.assets` in front of it.
   */
  icon: string;
  /** What to upload, and what the server reads from it. */
  report?: string;
  /**
   * Becomes `descText`, or an empty text if it is left out.
   */
  reads?: string;
  /**
   * Left out, it becomes null, and the box with the instructions is hidden by a test for null. An
   * empty array would stay an empty list instead, so leave the field out when there are no steps.
   */
  steps?: Step[];
}

const { EQUITY_SHARES, MUTUAL_FUNDS } = CapitalAssetType;
/**
 * The same array object is shared by several rows, so it must not be changed in place.
 */
const both = [EQUITY_SHARES, MUTUAL_FUNDS];
/**
 * Worked out once, when the module loads. For a financial year of 2024, (2024 + 1) % 100 is 25,
 * which gives "2024-25".
 */
const year = `${season.financialYear}-${(season.financialYear + 1) % 100}`;

/**
 * Shared by several rows, so an edit changes the text for all of them. A platform with a different
 * range of trades carries its own text, as Upstox, ICICI and Groww do.
 */
const allTrades = 'We can extract: Capital Gains on sale of Stocks/Shares, Intra Day Trading, F&O Trading';

/** Steps for the two registrars, which send the statement by e-mail. */
const byMail = (subject: string): Step[] => [
  `Fill in the period as the previous financial year (${year}), the delivery as an e-mail attachment, the format as Excel, and choose all mutual funds`,
  'Enter your e-mail address, and a password if you want one',
  `The report arrives by e-mail. Its subject is “Consolidated Capital Gain / Loss Statement – ${subject} Mailback Request”`,
];

/** Brokers and registrars that offer reports of sales, in the order of the grid. */
export const platforms: Platform[] = [
  {
    id: 'paytm-money',
    name: 'Paytm',
    code: 'PAYTM',
    assets: [EQUITY_SHARES],
    offers: SupportedPlatformActions.UPLOAD_AND_IMPORT,
    icon: 'paytmmoneyv2.png',
    report: 'You have to upload the Tax P&L report',
    reads: allTrades,
    steps: [
      'Open Stocks & ETFs in the app of your broker',
      'Tap the profile icon, then Statements',
      'Choose Tax P&L',
      `Choose the financial year ${year} and download the report`,
    ],
  },
  {
    id: 'my-cams',
    name: 'myCams',
    code: 'CAMS',
    assets: [MUTUAL_FUNDS],
    offers: SupportedPlatformActions.UPLOAD,
    icon: 'camsv2.png',
    report: 'You have to upload the Capital Gain / Loss Statement',
    reads: allTrades,
    steps: [
      ['Go to CAMS - \n', 'cams', '/Investors/Statements/Capital-Gain&Capital-Loss-statement'],
      ...byMail('CAMS'),
    ],
  },
  {
    id: 'kfintech',
    name: 'KFintech',
    code: 'KARVY',
    assets: [MUTUAL_FUNDS],
    offers: SupportedPlatformActions.UPLOAD,
    icon: 'kfinv2.png',
    report: 'You have to upload the Capital Gain / Loss Statement',
    reads: allTrades,
    steps: [
      ['Got to Kfintech\n', 'kfintech', '/investor/General/CapitalGainsLossAccountStatement'],
      ...byMail('Kfintech'),
    ],
  },
  {
    id: 'zerodha',
    name: 'Zerodha',
    code: 'ZERODHA',
    assets: both,
    offers: SupportedPlatformActions.UPLOAD,
    icon: 'zerodhav2.png',
    report: 'You have to upload the Tradewise Tax P&L Report',
    reads: allTrades,
    steps: [
      ['Login to ', 'zerodha', '/dashboard'],
      'Open “Reports” in the top bar',
      'Choose Tax P&L',
      `Choose the financial year ${year} and the quarters Q1 to Q4`,
      'Download the Tax P&L of all segments',
    ],
  },
  {
    id: 'upstox',
    name: 'Upstox',
    code: 'UPSTOX',
    assets: [EQUITY_SHARES],
    offers: SupportedPlatformActions.UPLOAD,
    icon: 'upstoxv2.png',
    report: 'You have to upload the Tax Report',
    reads:
      'We can extract: Capital Gains on sale of Stocks/Shares, Intra Day Trading, Commodity/Currency Trading, F&O Trading',
    steps: [
      ['Go to ', 'upstox', ''],
      'Sign in',
      'Open “Reports”',
      'Choose “Profit & Loss”',
      'Open the “Tax” tab',
      `Choose the financial year ${year}`,
      'Tap “Download Report”',
    ],
  },
  {
    id: 'icici-direct',
    name: 'ICICI',
    code: 'ICICI',
    assets: both,
    offers: SupportedPlatformActions.UPLOAD,
    icon: 'icicdirect.png',
    report: 'You have to upload the Tax P&L report',
    reads: 'We can extract: Capital Gains on sale of Stocks/Shares, Intra Day Trading',
    steps: [
      'Log in to your broker’s site and open Portfolio',
      'Under the Capital Gain tab choose Equity, then View Capital Gain',
      `Choose the period of ${year} and download the report as .xls or .csv`,
      'Open the file in a spreadsheet program and save it as .xlsx, the format that we accept',
    ],
  },
  {
    id: 'groww',
    name: 'Groww',
    code: 'GROWW',
    assets: both,
    offers: SupportedPlatformActions.UPLOAD_AND_IMPORT,
    icon: 'groww.png',
    report: 'You have to upload the Capital Gains Report',
    reads: 'We can extract: Capital Gains on sale of MFs/Stocks/Shares, Intra Day Trading',
    steps: [
      ['Go to ', 'groww', '/user/profile/report'],
      'Sign in if you are asked to',
      '“Reports” has a drop-down for the capital gains of mutual funds and one for those of stocks',
      `Choose the year ${year} for mutual funds and download the report`,
      'Do the same for stocks',
    ],
  },
  {
    id: 'orlin',
    name: 'Orlin',
    code: 'TALLIX',
    assets: both,
    offers: SupportedPlatformActions.UPLOAD,
    icon: 'orlin.png',
    report: 'You have to upload the Tallix Capital Gain Template report',
    reads:
      'Download the tallix template and fill details of Sale of Shares & Mutual Funds. You can the upload it here.',
  },
  {
    id: '5paisa',
    name: '5paisa',
    code: '5paisa',
    assets: both,
    offers: SupportedPlatformActions.IMPORT,
    icon: '5paisav2.png',
  },
];

/**
 * Numbers a step from 1 and gives it a link if it is a tuple. The test for a string has to come
 * first, since destructuring a string would yield its single characters. Host and path are joined
 * as they are, so a path brings its own leading slash, and an empty one leads to the host itself,
 * as for Upstox. The first step of Zerodha becomes `idx` 1, the text "Login to " and the Zerodha
 * host followed by "/dashboard". The space at the end of that text keeps it apart from the link
 * drawn after it.
 */
function guideline(step: Step, index: number, { brokers }: Hosts): Json {
  const idx = index + 1;
  if (typeof step === 'string') return { idx, text: step, linkAvailable: false };
  const [text, site, path] = step;
  return { idx, text, linkAvailable: true, link: brokers[site] + path };
}

/** The import from a broker. `ResponseURL` must not be encoded: the broker uses it as it is. */
const importUrls = ({ brokers, fivePaisaVendorKey, webApi }: Hosts) => ({
  triggerUrl: `${brokers.fivePaisa}/WebVendorLogin/VLogin/Index?VendorKey=${fivePaisaVendorKey}&ResponseURL=${webApi}/paytax/${season.path}/0/InitiateFivePaisaDataImport`,
  successUrl: 'CapitalGain',
  failureUrl: 'CapitalGainApiImportFailed',
});

/** One record for each platform and class of assets, in the form that `SetSelectedPlatformInfo` reads. */
export const platformRecords = (hosts: Hosts): Json[] =>
  platforms.flatMap(({ assets, steps, ...platform }) =>
    assets.map((asset) => ({
      id: platform.id,
      asset,
      name: platform.name,
      mutationEnum: platform.code,
      actionEnum: platform.offers,
      actionText: platform.report ?? '',
      descText: platform.reads ?? '',
      findReportGuidlines: steps?.map((step, index) => guideline(step, index, hosts)) ?? null,
      iconUrl: `${hosts.assets}/tallix/images/${platform.icon}`,
      ...(platform.offers === SupportedPlatformActions.IMPORT ? { importUrls: importUrls(hosts) } : null),
    })),
  );
