import type { NavigationState } from '@react-navigation/native';
import { expect, test, vi } from 'vitest';
import { currentFolioMode } from '@/app/destinations/folioMode';
import type { RouteName } from '@/names/routes';
// Makes the screens known.
import './routes';

const navigators: Pick<NavigationState, 'routes' | 'index'>[] = [];
vi.mock('@/app/navigation/container', () => ({ activeNavigators: () => navigators }));

type Open = RouteName | [name: RouteName, params: object];

/** One stack, from the lowest screen up; the key of a screen is its place. */
function open(screens: Open[]) {
  const routes = screens.map((screen, place) => {
    const [name, params] = typeof screen === 'string' ? [screen] : screen;
    return { name, params, key: String(place) };
  });
  navigators.splice(0, navigators.length, { routes, index: routes.length - 1 });
}

const PRACTICE = 'VIRTUAL_PORTFOLIO_LANDING_ROUTE';
const HOLDING = 'DASHBOARD_INVESTMENT_DETAILS_V3';
const PRACTICE_HOLDING = 'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE';
const FUND = 'NEW_FUND_ROUTE';

test.each<[mode: string, open: Open[]]>([
  ['real', ['MAIN_ROUTE']],
  ['real', ['MAIN_ROUTE', FUND]],
  ['virtual', [PRACTICE]],
  ['virtual', [PRACTICE, 'SEARCH_ROUTE', FUND, 'FUND_COMPARE_ROUTE', FUND]],
  // A link can open a screen of one portfolio above the other portfolio.
  ['real', [PRACTICE, HOLDING]],
  ['real', [PRACTICE, [HOLDING, { productId: '648', folioNumber: '1' }], FUND, FUND]],
  ['real', [PRACTICE, ['PORTFOLIO_DASHBOARD_MY_SIPS', {}]]],
  ['virtual', [HOLDING, PRACTICE_HOLDING]],
  ['virtual', [HOLDING, PRACTICE, [PRACTICE_HOLDING, { productId: '648' }], FUND]],
  ['real', [PRACTICE, HOLDING, PRACTICE, HOLDING]],
  // Both portfolios share these lists.
  ['virtual', [['PORTFOLIO_DASHBOARD_MY_INVESTMENTS', { folioType: 'virtual', isVirtualInvestment: 1 }]]],
  ['real', [PRACTICE, ['PORTFOLIO_DASHBOARD_MY_INVESTMENTS', { isVirtualInvestment: 0 }]]],
  ['virtual', [HOLDING, ['DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS', { folioType: 'virtual' }]]],
  ['real', [PRACTICE, ['DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS', { productId: '648' }]]],
  // The parameter of a screen also counts for the screens that open above it.
  ['virtual', ['MAIN_ROUTE', [FUND, { folioType: 'virtual' }], FUND]],
  ['real', [PRACTICE, ['SEARCH_ROUTE', { folioType: 'real' }], FUND]],
  ['virtual', ['MAIN_ROUTE', ['FUND_INVESTMENT_DETAILS_SCREEN', { isVirtualInvestment: 1 }]]],
  ['real', [PRACTICE, ['FUND_INVESTMENT_DETAILS_SCREEN', { isVirtualInvestment: 0 }]]],
])('%s money with %j open', (mode, screens) => {
  open(screens);
  expect(currentFolioMode()).toBe(mode);
});

test('the screens above the given one are ignored', () => {
  open(['MAIN_ROUTE', PRACTICE, FUND, HOLDING]);
  expect(currentFolioMode('2')).toBe('virtual');
  expect(currentFolioMode('3')).toBe('real');
  expect(currentFolioMode('0')).toBe('real');
});
