import type { DashboardView } from '@/app/navigation/flow';
import type { ParamArgs } from '@/app/navigation/types';
import { RouteNames as R, type RouteName } from '@/names/routes';
import { TABS } from '../main/tabs';
import { PLAN_ID_TO_PACK_ID } from './packs';
import type { Link } from './readLink';

type Params = Record<string, unknown>;

/** Where a link leads. */
export type Destination =
  | { to: 'screen'; route: RouteName; params?: object }
  | { to: 'tab'; tab: number; view?: DashboardView; opening?: { route: RouteName; params: Params } }
  | { to: 'fund'; fundId: string }
  | { to: 'fundOfIsin'; isin: string }
  | { to: 'fundList'; type: 'ELSS' | 'Equity' | 'Debt' | 'Liquid' }
  | { to: 'filing'; canvas: string | undefined }
  | { to: 'card'; screen: string }
  | { to: 'passwordReset'; link: string }
  | {
      to: 'personalDetails' | 'profileSetUp' | 'createMandate' | 'cart' | 'bankVerification' | 'storePage' | 'nowhere';
    };

/** The settings and the date that some destinations depend on. */
export interface Surroundings {
  webSite: string;
  taxCalculator: string;
  year: number;
}

type Rule = readonly [test: (link: Link) => boolean, leadsTo: (link: Link, around: Surroundings) => Destination];

const endsIn =
  (...names: string[]) =>
  ({ last }: Link) =>
    names.includes(last);
const startsWith =
  (text: string) =>
  ({ last }: Link) =>
    last.startsWith(text);
const below =
  (...parents: string[]) =>
  ({ last, secondLast }: Link) =>
    last !== '' && secondLast !== undefined && parents.includes(secondLast);

const nowhere: Destination = { to: 'nowhere' };
const open = <Name extends RouteName>(route: Name, ...[params]: ParamArgs<Name>): Destination => ({
  to: 'screen',
  route,
  params,
});
const screen = <Name extends RouteName>(name: string, route: Name, ...params: ParamArgs<Name>): Rule => [
  endsIn(name),
  () => open(route, ...params),
];
const valuesOf = (link: Link, ...keys: string[]): Params =>
  Object.fromEntries(keys.map((key) => [key, link.value(key)]));

/** The number after the first "-" of the last segment. */
function numberAfterDash({ last }: Link, otherwise: number): number {
  const number = Number.parseInt(last.split('-')[1] ?? '', 10);
  return Number.isNaN(number) ? otherwise : number;
}

/** The older fund page shares links that have the fund's name behind the id. */
const fundIdOf = ({ path }: Link) => /(?:^|\/)fund\/([^/]+)/.exec(path)?.[1] ?? '';

const DASHBOARD_VIEWS: Record<string, DashboardView> = {
  orders: 'Orders',
  sips: 'SIPs',
  portfolioAnalysis: 'portfolioAnalysis',
};

function packOfPlan(planId: string | undefined): Destination {
  const packId = PLAN_ID_TO_PACK_ID.get(planId ?? '');
  return packId ? open(R.PACK_ROUTE, { packId }) : nowhere;
}

function marketPlacePage({ last }: Link): Destination {
  const pieces = last.includes('-') ? last.split('-').slice(1) : [last];
  // Exactly one slash in front: the base address is put before it, and a link must not be able to change the host.
  const uri = `/${pieces.filter(Boolean).join('/')}`;
  return open(R.ITR_WEB_VIEW, { title: 'Market Place', uri });
}

/** A phone number, a web or mail address, or a text that is longer than a short paragraph. */
const NOT_A_HEADING = /(\p{Nd}[^\p{L}\p{Nd}]*){9}|@|[\p{L}\d][.:](\p{L}{2}|\/\/)|.{201}|\n/u;

/**
 * The link to a shared list contains the list's heading. Anyone can write such a link, so a heading that could pass for
 * a message of the app is replaced by the category.
 */
function fundsOfCategory(link: Link): Destination {
  const [title, detail, category] = ['title', 'details', 'category'].map((key) => link.value(key));
  const subCategories = JSON.parse(link.value('subCategories') || '[]');
  const isHeading = (text = '') => !NOT_A_HEADING.test(text);
  if (!isHeading(category)) return nowhere;
  const heading = isHeading(title) && isHeading(detail) ? { title, detail } : { title: category };
  return open(R.MF_CATEGORY_LISTING_SCREEN, { fundType: { ...heading, category, subCategories } });
}

/** The first rule that matches is used. */
const rules: readonly Rule[] = [
  [
    endsIn('dashboard', 'portfolio', 'orders', 'sips', 'portfolioAnalysis'),
    ({ last }) => ({ to: 'tab', tab: TABS.dashboard, view: DASHBOARD_VIEWS[last] ?? 'Investments' }),
  ],
  [
    ({ last, query }) => last === 'forgotPassword' && query.startsWith('data'),
    ({ path, query }) => ({ to: 'passwordReset', link: `${path}?${query}` }),
  ],
  [
    endsIn('order'),
    (link) =>
      link.pieces === 2
        ? open(R.ORDER_TRACKING_ROUTE, {
            productId: link.value('productId') ?? '',
            externalId: link.value('externalId') ?? '',
          })
        : nowhere,
  ],
  [endsIn('taxcenter-tab'), () => ({ to: 'tab', tab: TABS.taxCenter })],
  [endsIn('mutualfund-tab'), () => ({ to: 'tab', tab: TABS.mutualFunds })],
  [
    endsIn('stories'),
    (link) => (link.pieces === 2 ? open(R.STORY_ROUTE, valuesOf(link, 'storyId', 'storyTitle')) : nowhere),
  ],
  [
    endsIn('sip'),
    (link) =>
      link.pieces === 2
        ? open(R.DASHBOARD_SIP_DETAILS_ROUTE, {
            externalId: link.value('externalId') ?? '',
            productId: Number(link.value('productId')),
          })
        : nowhere,
  ],
  screen('profile', R.PROFILE_ROUTE),
  screen('import', R.IMPORT_FUNDS_LANDING_SCREEN),
  [endsIn('social-label'), (link) => open(R.SOCIAL_LABELS_ROUTE, valuesOf(link, 'id'))],
  [
    endsIn('rent'),
    (_, { webSite }) =>
      open(R.WEB_SCREEN, { title: 'Rent Receipt Generator', uri: `${webSite}/save/rent`, handleBlobDownload: true }),
  ],
  [
    endsIn('nri'),
    (_, { webSite }) =>
      open(R.WEB_SCREEN, {
        title: 'NRI status Calculator',
        uri: `${webSite}/paytax/residential-status-calculator-embed`,
      }),
  ],
  [
    endsIn('hra'),
    (_, { webSite }) => open(R.WEB_SCREEN, { title: 'HRA Calculator', uri: `${webSite}/paytax/HraCalculator` }),
  ],
  screen('kyc', R.KYC_HOME_ROUTE),
  screen('explore', R.EXPLORE_ROUTE),
  [endsIn('elss'), () => ({ to: 'fundList', type: 'ELSS' })],
  [endsIn('liquid'), () => ({ to: 'fundList', type: 'Liquid' })],
  screen('nominee', R.NOMINEE_DETAILS_ROUTE),
  [endsIn('personal'), () => ({ to: 'personalDetails' })],
  [endsIn('complete-profile'), () => ({ to: 'profileSetUp' })],
  screen('bank', R.BANK_DETAILS_ROUTE),
  [endsIn('secondary-bank'), () => open(R.BANK_DETAILS_ROUTE, { addBankType: 'secondary' })],
  [endsIn('equity'), () => ({ to: 'fundList', type: 'Equity' })],
  [endsIn('debt'), () => ({ to: 'fundList', type: 'Debt' })],
  [endsIn('mandate'), () => ({ to: 'createMandate' })],
  [startsWith('budget'), (link, { year }) => open(R.BUDGET_ROUTE, { year: numberAfterDash(link, year) })],
  [endsIn('calculator'), (_, { taxCalculator }) => open(R.WEB_SCREEN, { title: 'Tax Calculator', uri: taxCalculator })],
  [endsIn('payment'), () => ({ to: 'cart' })],
  [below('pack'), ({ last }) => open(R.PACK_ROUTE, { packId: last })],
  [below('plan'), ({ last }) => packOfPlan(last)],
  [
    ({ segments }) => segments.length > 4 && segments.at(-4) === 'mf',
    ({ last }) => (last ? { to: 'fundOfIsin', isin: last } : nowhere),
  ],
  [
    endsIn('fund'),
    (link) => {
      const isin = link.value('id');
      return isin ? { to: 'fundOfIsin', isin } : nowhere;
    },
  ],
  [endsIn('plan'), (link) => packOfPlan(link.value('id'))],
  [below('card'), ({ last }) => ({ to: 'card', screen: last })],
  [endsIn('everify'), () => ({ to: 'filing', canvas: 'everifyclient' })],
  screen('filing-my-account', R.ITR_FILING_INTRO_SCREEN_V2_ROUTE),
  [startsWith('filing-'), ({ last }) => ({ to: 'filing', canvas: last.split('-')[1]?.toLowerCase() })],
  [(link) => fundIdOf(link) !== '', (link) => ({ to: 'fund', fundId: fundIdOf(link) })],
  screen('search', R.SEARCH_ROUTE),
  screen('mobile', R.MOBILE_VERIFICATION_ROUTE),
  screen('category', R.MUTUAL_FUNDS_CATEGORY_ROUTE),
  screen('taxcenter', R.TAX_CENTER_ROUTE),
  [startsWith('taxTips'), (link) => open(R.TAX_TIPS_ROUTE, { index: numberAfterDash(link, 0) })],
  [endsIn('collectionDetails'), (link) => open(R.COLLECTIONS_FUNDS_LISTING_SCREEN, { selectedId: link.value('id') })],
  [endsIn('categoryFunds'), fundsOfCategory],
  [endsIn('trendingFunds'), (link) => open(R.TRENDING_FUNDS_LISTING_SCREEN, { selectedId: link.value('id') })],
  [
    endsIn('topPerformingFunds'),
    (link) => open(R.TOP_PERFORMING_FUNDS_SCREEN, { selectedCategory: link.value('category') }),
  ],
  screen('collectionsListing', R.COLLECTIONS_SCREEN),
  [endsIn('storeReview'), () => ({ to: 'storePage' })],
  screen('feedback', R.GIVE_FEEDBACK_ROUTE),
  [endsIn('pennyDrop'), () => open(R.BANK_DETAILS_VERIFICATION_ROUTE, { origin: 'campaign', doPennyDrop: true })],
  screen('account-details', R.ACCOUNT_DETAILS_ROUTE),
  [endsIn('bankDetailsVerification'), () => ({ to: 'bankVerification' })],
  screen('nfoList', R.NFO_LISTING_SCREEN),
  [
    endsIn('itrMarketPlace'),
    (link) =>
      link.value('marketPlaceId') && link.value('planTabId')
        ? open(R.ITR_MARKET_PLACE_PLANS_ROUTE, valuesOf(link, 'marketPlaceId', 'planTabId'))
        : open(R.ITR_MARKET_PLACE_ROUTE, { title: 'Expert Assistance' }),
  ],
  [
    startsWith('itrMarkPlacePlans'),
    (link) => open(R.ITR_MARKET_PLACE_PLANS_ROUTE, { title: 'Get Expert Assistance', index: numberAfterDash(link, 0) }),
  ],
  [startsWith('itrMarkPlaceWeb'), marketPlacePage],
  [
    endsIn('myInvestments'),
    (link) => ({
      to: 'tab',
      tab: TABS.dashboard,
      opening: {
        route: R.PORTFOLIO_DASHBOARD_MY_INVESTMENTS,
        params: { ...valuesOf(link, 'renderOption', 'sortBy'), isVirtualInvestment: 0 },
      },
    }),
  ],
  [
    endsIn('portfolioDetails'),
    (link) => ({
      to: 'tab',
      tab: TABS.dashboard,
      opening: { route: R.DASHBOARD_INVESTMENT_DETAILS_V3, params: valuesOf(link, 'productId', 'folioNumber') },
    }),
  ],
  [
    endsIn('sipDetails'),
    (link) => open(R.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS, valuesOf(link, 'productId', 'folioNumber', 'sipExternalId')),
  ],
  [
    endsIn('switchStatus'),
    (link) => open(R.SIP_SWITCH_STATUS_ROUTE, valuesOf(link, 'productId', 'folioNumber', 'sipExternalId')),
  ],
  [endsIn('itrReturnStatusTrack'), () => ({ to: 'filing', canvas: 'lifecyclelist' })],
  screen('kycDetails', R.KYC_DETAILS_ROUTE_V2),
  screen('kycAdditionInfo', R.KYC_ADDITIONAL_DETAILS_ROUTE),
  screen('virtualFolio', R.VIRTUAL_PORTFOLIO_LANDING_ROUTE),
];

/** The destination of a link; undefined if no rule matches. Throws if a part of the link is malformed. */
export function destinationOf(link: Link, around: Surroundings): Destination | undefined {
  return rules.find(([test]) => test(link))?.[1](link, around);
}

/** The details that are reported when the link of a fund or a plan was opened. */
export function recordedDetail(link: Link): Params | undefined {
  const id = link.value('id');
  if (!id) return undefined;
  const from = { deepLink: link.path, queryParams: link.query };
  if (link.last === 'fund') return { isin: id, ...from };
  if (link.last === 'plan') return { packId: PLAN_ID_TO_PACK_ID.get(id), ...from };
  return undefined;
}
