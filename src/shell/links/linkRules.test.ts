import { describe, expect, it } from 'vitest';
import { RouteNames as R } from '@/names/routes';
import { destinationOf } from './linkRules';
import { readLink } from './readLink';

const around = { webSite: 'https://site.example', taxCalculator: 'https://site.example/tax', year: 2026 };
const leadsTo = (text: string) => destinationOf(readLink(text), around);
const screen = (route: string, params?: object) => ({ to: 'screen', route, params });

describe('links', () => {
  it.each([
    ['https://links.example/orders', { to: 'tab', tab: 3, view: 'Orders' }],
    ['portfolio', { to: 'tab', tab: 3, view: 'Investments' }],
    ['/order?productId=12&externalId=a%20b', screen(R.ORDER_TRACKING_ROUTE, { productId: '12', externalId: 'a b' })],
    ['/order?productId=12&externalId=7&', { to: 'nowhere' }],
    ['/sip?externalId=x&productId=12', screen(R.DASHBOARD_SIP_DETAILS_ROUTE, { externalId: 'x', productId: 12 })],
    [
      '/sipDetails?productId=12&folioNumber=9&sipExternalId=x',
      screen(R.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS, { productId: '12', folioNumber: '9', sipExternalId: 'x' }),
    ],
    ['/forgotPassword?data=abc', { to: 'passwordReset', link: '/forgotPassword?data=abc' }],
    ['/forgotPassword', undefined],
    ['/pack/86', screen(R.PACK_ROUTE, { packId: '86' })],
    ['/plan/19', screen(R.PACK_ROUTE, { packId: '96' })],
    ['/plan/23', { to: 'nowhere' }],
    ['/plan/constructor', { to: 'nowhere' }],
    ['/plan?id=19', screen(R.PACK_ROUTE, { packId: '96' })],
    ['/budget-2024', screen(R.BUDGET_ROUTE, { year: 2024 })],
    ['/budget', screen(R.BUDGET_ROUTE, { year: 2026 })],
    ['/fund?id=INF209K01157', { to: 'fundOfIsin', isin: 'INF209K01157' }],
    ['/fund/123', { to: 'fund', fundId: '123' }],
    ['https://links.example/fund/123/Blue_Chip_Fund_-_Payout/Reinvest', { to: 'fund', fundId: '123' }],
    ['https://site.example/save/mf/axis/growth/INF1', { to: 'fundOfIsin', isin: 'INF1' }],
    ['/filing-my-account', screen(R.ITR_FILING_INTRO_SCREEN_V2_ROUTE)],
    ['/filing-TaxSummary', { to: 'filing', canvas: 'taxsummary' }],
    ['/taxTips-3', screen(R.TAX_TIPS_ROUTE, { index: 3 })],
    [
      '/categoryFunds?title=Large%20cap&subCategories=%5B%22a%22%5D',
      {
        ...screen(R.MF_CATEGORY_LISTING_SCREEN),
        params: { fundType: { title: 'Large cap', detail: undefined, category: undefined, subCategories: ['a'] } },
      },
    ],
    ['/itrMarkPlaceWeb-save-plans', screen(R.ITR_WEB_VIEW, { title: 'Market Place', uri: '/save/plans' })],
    ['/complete-profile', { to: 'profileSetUp' }],
    ['/orders/', undefined],
  ])('%s', (text, expected) => {
    expect(leadsTo(text)).toEqual(expected);
  });

  it.each(['itrMarkPlaceWeb@evil.example', 'itrMarkPlaceWeb--evil.example', 'itrMarkPlaceWeb.evil.example'])(
    'keeps the market place page on its own host: %s',
    (text) => {
      const destination = leadsTo(text);
      const { uri } = (destination?.to === 'screen' && destination.params) as { uri: string };
      expect(new URL(`https://market.example${uri}`).host).toBe('market.example');
    },
  );

  it.each([
    ['Large cap', 'Companies that lead, 2019-2024, from Rs. 500 a month. Grown by 1,00,00,000.', true],
    ['Your account is blocked', 'Call +91 98200-11003', false],
    ['Call 1800.266.7645 now', '', false],
    ['Call ९८२०० ११००३', '', false],
    ['Call 98200 .... 11003', '', false],
    ['Large cap', 'Sign in at vontra-help.example', false],
    ['Write to help@vontra', 'Companies', false],
    ['Large cap', 'Dear customer. '.repeat(20), false],
  ])('uses the heading in a link unless it could pass for the app: %s, %s', (title, details, isKept) => {
    const given = new URLSearchParams({ title, details, category: 'Equity' }).toString().replaceAll('+', '%20');
    const heading = isKept ? { title, detail: details } : { title: 'Equity' };
    const fundType = { ...heading, category: 'Equity', subCategories: [] };
    expect(leadsTo(`/categoryFunds?${given}`)).toEqual(screen(R.MF_CATEGORY_LISTING_SCREEN, { fundType }));
  });

  it('refuses a malformed value', () => {
    expect(() => leadsTo('/order?productId=%E0%A4%A&externalId=1')).toThrow();
    expect(() => leadsTo('/categoryFunds?subCategories=[')).toThrow();
  });
});
