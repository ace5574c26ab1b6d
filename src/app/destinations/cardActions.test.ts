import { beforeEach, expect, it, vi } from 'vitest';
import { LocalDeepLinksEvent } from '@/services/localDeepLinks';

const stored = new Map<string, string>();
const mails: string[] = [];
vi.mock('@/services/storage', () => ({
  retrieveData: async (key: string) => stored.get(key) ?? null,
  storeData: async (key: string, value: string) => stored.set(key, value),
  storeMultiData: async (pairs: [string, string][]) => {
    for (const [key, value] of pairs) stored.set(key, value);
  },
  removeItem: async (key: string) => stored.delete(key),
}));
vi.mock('@/platform/opener', () => ({ opener: { openLink: async (address: string) => mails.push(address) } }));
vi.mock('@/platform/toast', () => ({ toast: { show: () => undefined } }));
vi.mock('@/services/supportMail', () => ({ getSupportEmailBody: async () => '\nid: 7' }));
vi.mock('@/services/errors', () => ({ logError: vi.fn() }));
vi.mock('@/services/platformChecks', () => ({ isiOS: () => false, isAndroid: () => true }));
vi.mock('@/services/remoteConfig', () => ({ remoteConfig: () => ({}) }));
vi.mock('@/services/abTesting', () => ({
  AbTestingUtils: { constants: {}, getAbValueForKey: async () => true },
}));
vi.mock('@/services/settings', () => ({
  settings: {
    WEB_SITE: 'https://web.example',
    ASSET_HOST: 'https://assets.example',
    INVEST_EMAIL: 'invest@web.example',
  },
}));
vi.mock('./folioMode', () => ({ currentFolioMode: () => 'real' }));
const { getFundType, onCardClicked } = await import('./cardActions');

const opened: unknown[][] = [];
const navigation = {
  navigate: (...to: unknown[]) => void opened.push(['navigate', ...to.filter((part) => part !== undefined)]),
  push: (...to: unknown[]) => void opened.push(['push', ...to]),
};

beforeEach(() => {
  opened.length = 0;
  mails.length = 0;
  stored.clear();
});

const params = {
  title: 'A title',
  screen: 'SCREEN',
  packId: '74',
  packName: 'Growth',
  description: 'Ten years',
  fundId: '1001',
  fundName: 'A fund',
  tabIndex: 2,
  url: 'https://web.example/save/rent',
};
const data = {
  storyId: '12',
  storyTitle: 'A story',
  storyIndex: 1,
  fundType: { title: 'Liquid funds', detail: 'd', category: null, subCategories: ['Liquid'] },
  collectionId: 'growth',
  collectionTarget: null,
  trending: [[{ id: '3', title: 'Around the world' }, { id: '4' }]],
  collections: [[{ id: 'first-steps' }]],
};
const canvas = (initialRoute: string | undefined) => ['navigate', 'FILING_ROUTE', { initialRoute }];

it.each<[action: string, ...opens: unknown[]]>([
  ['TAX_SAVING_PLANS_ROUTE', 'navigate', 'TAX_SAVING_PLANS_ROUTE', { tab: 2 }],
  ['STORIES', 'navigate', 'STORY_ROUTE', { storyId: '12', storyTitle: 'A story', storyIndex: 1 }],
  ['INVEST', 'navigate', 'MUTUAL_FUNDS_CATEGORY_ROUTE'],
  ['PACK', 'navigate', 'PACK_ROUTE', { packId: '74', packName: 'Growth', description: 'Ten years' }],
  ['FUND', 'push', 'NEW_FUND_ROUTE', expect.objectContaining({ fundId: '1001', fundName: 'A fund' })],
  ['NEXT_SCREEN', 'push', 'EXPANDED_CARD_ROUTE_02', { title: 'A title', screenName: 'SCREEN' }],
  ['TAX_FILING', ...canvas('FilingEntryScreen')],
  ['TAX_FILING_REPORT', ...canvas('FilingEntryScreen')],
  ['BUDGET_SCREEN', 'navigate', 'BUDGET_ROUTE'],
  ['DASHBOARD_SCREEN', 'navigate', 'MAIN_ROUTE', { path: 'SCREEN' }],
  ['MANDATE_PENDING', 'navigate', 'MANDATE_V2_SCREEN', { useCase: 'DIRECT' }],
  ['PROFILE_DETAILS_PENDING', 'navigate', 'PERSONAL_DETAILS_ROUTE_V2'],
  ['IMPORT_FUNDS', 'navigate', 'IMPORT_FUNDS_LANDING_SCREEN'],
  ['KYC_PENDING', 'navigate', 'KYC_DETAILS_ROUTE_V2'],
  ['BANK_PENDING', 'navigate', 'BANK_DETAILS_ROUTE'],
  ['NOMINEE_PENDING', 'navigate', 'NOMINEE_DETAILS_ROUTE'],
  ['FUNDLIST', 'navigate', 'FUNDLIST_ROUTE', { fundType: expect.objectContaining({ title: 'Liquid' }) }],
  ['TAXCENTER', 'navigate', 'TAX_CENTER_ROUTE', { title: 'Tax Center' }],
  ['TAXTIPS', 'navigate', 'TAX_TIPS_ROUTE', { title: 'Tax Tips' }],
  ['WEBURL', 'navigate', 'WEB_SCREEN', { title: 'SCREEN', uri: params.url, handleBlobDownload: true }],
  ['TAX_FILING_EVERIFY', ...canvas('EVerificationForm')],
  ['TAX_FILING_REFUND', ...canvas('itrRefund')],
  ['TAX_FILING_STATUS', ...canvas('itrStatus')],
  ['COLLECTIONS', 'navigate', 'COLLECTIONS_SCREEN'],
  ['FUND_COLLECTIONS', 'navigate', 'COLLECTIONS_FUNDS_LISTING_SCREEN', { selectedId: 'growth' }],
  ['TOP_PERFORMING_FUNDS', 'navigate', 'TOP_PERFORMING_FUNDS_SCREEN', { selectedCategory: 'Debt' }],
  ['REGULAR_SIPS', 'navigate', 'REGULAR_SIPS'],
  ['STORY_CARDS', 'navigate', 'STORY_CARDS_SCREEN'],
  ['NFO_LIST', 'navigate', 'NFO_LISTING_SCREEN'],
  [
    'MF_CATEGORY_LISTING_SCREEN',
    ...['navigate', 'MF_CATEGORY_LISTING_SCREEN', { fundType: data.fundType, title: 'Liquid funds' }],
  ],
  [
    'TRENDING_FUNDS_LISTING_SCREEN',
    ...['navigate', 'TRENDING_FUNDS_LISTING_SCREEN', { selectedId: '3', title: 'Around the world' }],
  ],
  ['COLLECTION_DETAILS', 'navigate', 'COLLECTIONS_FUNDS_LISTING_SCREEN', { selectedId: 'first-steps' }],
  ['ITR_MARKET_PLACE', 'navigate', 'ITR_MARKET_PLACE_ROUTE', { title: 'SCREEN' }],
  ['ITR_MARKET_PLACE_PLANS', 'navigate', 'ITR_MARKET_PLACE_PLANS_ROUTE', { title: 'SCREEN', index: 2 }],
  ['ITRWEBURL', 'navigate', 'ITR_WEB_VIEW', { title: 'SCREEN', uri: params.url }],
  ['TAX_FILING_LIFECYCLELIST', ...canvas('LifeCycleReturnsList')],
  ['TAX_FILING_EVERIFYCLIENT', ...canvas('EVerificationForm')],
  ['TAX_FILING_SALARYFIELDS_MORE', ...canvas('SalaryFieldsForm')],
  ['TAX_FILING_', ...canvas(undefined)],
  ['QUESTIONARE_ROUTE', 'navigate', 'QUESTIONARE_SCREEN_ROUTE'],
  ['LOGIN_SIGNUP_FROM_QUESTIONARE', 'navigate', 'NEW_GMAIL_LOGIN_ROUTE'],
  ['ITR_TRACKER', ...canvas('LifeCycleReturnsList')],
  ['BANK_VERIFICATION_PENDING', 'navigate', 'ACCOUNT_DETAILS_ROUTE'],
  ['KYC_ADDITIONAL_INFO', 'navigate', 'KYC_ADDITIONAL_DETAILS_ROUTE'],
  ['VIRTUAL_PORTFOLIO', 'navigate', 'VIRTUAL_PORTFOLIO_LANDING_ROUTE'],
])('%s opens its screen', async (action, ...opens) => {
  await onCardClicked(navigation, action, params, data, { selectedCategory: 'Debt' });
  expect(opened).toEqual([opens]);
});

it('opens a web page for which the server sends no title', async () => {
  const { url } = params;
  await onCardClicked(navigation, 'WEBURL', { url, screen: null });
  expect(opened).toEqual([['navigate', 'WEB_SCREEN', { uri: url, handleBlobDownload: true }]]);
});

it('hands a link to the main screen', async () => {
  const links: unknown[] = [];
  const stop = LocalDeepLinksEvent.onChanged((link) => links.push(link));
  await onCardClicked(navigation, 'DEEPLINK', null, { deeplink: 'https://go.example/kyc' });
  stop();
  expect(links).toEqual([{ deepLink: 'https://go.example/kyc' }]);
});

it('encodes the body and the subject of a mail', async () => {
  await onCardClicked(navigation, 'CONTACT_SUPPORT');
  await onCardClicked(navigation, 'QUALITY_CONTROL', { screen: 'care@web.example', title: 'Q&A' });
  expect(mails).toEqual([
    'mailto:invest@web.example?body=%0Aid%3A%207',
    'mailto:care@web.example?body=%0Aid%3A%207&subject=Q%26A',
  ]);
});

it('opens the recommended funds if the user has answered the questions', async () => {
  stored.set('IS_QUESTIONARE_DONE', '{"title":"Equity"}');
  await onCardClicked(navigation, 'QUESTIONARE_ROUTE_HOME');
  stored.set('IS_QUESTIONARE_DONE', 'damaged');
  await onCardClicked(navigation, 'QUESTIONARE_ROUTE');
  expect(opened).toEqual([['navigate', 'MF_CATEGORY_LISTING_SCREEN', { fundType: { title: 'Equity' } }]]);
});

it('stores that the tax return is to open after the sign-in', async () => {
  await onCardClicked(navigation, 'LOGIN_SIGNUP_FROM_QUESTIONARE');
  expect(Object.fromEntries(stored)).toMatchObject({ TAX_RETURN_DEEPLINK: 'true', USER_CONSENT: 'true' });
});

it.each(['pack', '', null, undefined, 'toString', 'COLLECTION_DETAILS', 'TRENDING_FUNDS_LISTING_SCREEN'])(
  'opens nothing for %s without data',
  async (action) => {
    await onCardClicked(navigation, action, null, { trending: [], collections: [[]] });
    expect(opened).toEqual([]);
  },
);

it.each([
  [undefined, 'Equity'],
  [[], 'ELSS'],
  [['International'], 'International'],
  [['Large Cap'], 'Equity'],
])('lists for the sub-categories %j the funds of %s', (subCategories, title) => {
  expect(getFundType(subCategories)).toMatchObject({ title });
});
