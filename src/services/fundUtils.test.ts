import { expect, it } from 'vitest';
import { CommonUtils } from './commonUtils';
import { isFilterEmpty } from './fundFilter';
import * as f from './fundUtils';
import { getSortBy } from './searchIndexes';
import { settings } from './settings';
import { getShareMessage, getShareMessage2, getShareMessageForPack } from './shareMessages';

it('counts a return of 0 as missing', () => {
  const returns = { return5yr: 0, return3yr: 12.5, return1yr: 8 };
  expect(f.getFundReturns(returns)).toEqual(['3 yr return', '12.5']);
  expect(f.getReturnsCagr(returns)).toEqual(['3 years', '12.5']);
  expect(f.getPackReturns({ return6m: -2 })).toEqual(['6 mth return', '-2']);
  expect(f.getFundReturns({ return6m: -2 })).toEqual(['5 yr return', 'N/A']);
  expect(f.getReturnsCagr2({ return1Y: 0 })).toEqual([]);
});

it('sorts by a path, and a second sort keeps the order of equals', () => {
  const sips = [
    { data: { due: 3, link: false, name: 'b' } },
    { data: { due: 1, link: false, name: 'A' } },
    { data: { due: 2, link: true, name: 'a' } },
  ];
  const { byAscending, byDescending } = CommonUtils.sort.objectArray;
  expect(byDescending(byAscending(sips, 'data.due'), 'data.link')).toBe(sips);
  expect(sips.map((sip) => sip.data.due)).toEqual([2, 1, 3]);
  expect(byAscending(sips, 'data.name', 'text', true).map((sip) => sip.data.name)).toEqual(['A', 'a', 'b']);
  expect(byDescending(sips, 'data.name', 'text').map((sip) => sip.data.name)).toEqual(['b', 'A', 'a']);
});

it('puts funds without a value behind losing ones', () => {
  const funds = [{ nav: 0 }, { nav: -3 }, {}, { nav: 5 }];
  expect(f.sortFunds(funds, 'nav', 'descending')).toEqual([{ nav: 5 }, { nav: -3 }, { nav: 0 }, {}]);
  expect(f.sortFunds(funds, 'nav', 'ascending')[3]).toEqual({ nav: 5 });
  expect(funds[0]).toEqual({ nav: 0 });
  expect(getSortBy('by name').label).toBe('5 Year Return');
});

it.each([
  [undefined, [5, 10, 20]],
  [[], [5, 10, 20]],
  [
    [
      [20, 10, 5, 15],
      [10, 20],
    ],
    [10, 20],
  ],
  [[[5], []], []],
  // The server may send them as text.
  [[['5', '20'] as never], [5, 20]],
])('funds that take %j allow instalments on %j', (lists, days) => {
  expect(f.FundUtils.getAllowedSipDates(lists)).toEqual(days);
});

it('knows an empty filter', () => {
  expect(isFilterEmpty({ categoryList: [], fundHouses: [], rating: null })).toBe(true);
  expect(isFilterEmpty({ rating: '3' })).toBe(false);
  expect(isFilterEmpty({ planTypes: ['GROWTH'] })).toBe(false);
});

it('shares a fund with its return, if it has one', () => {
  const fund = { fundName: 'Blue Chip Fund', productId: 12, fundMetaData: { nav: 45.6, returns: { return1yr: 9 } } };
  expect(getShareMessage(fund)).toBe(
    'Hey, Checkout the Blue Chip Fund. It is at 45.6 and has given 9% CAGR for last 1 year. ' +
      `More details on Vontra APP - ${settings.BRANCH_LINK}/fund/12/Blue_Chip_Fund`,
  );
  expect(getShareMessage2({ name: 'Blue Chip Fund', nav: '45.6' }, 12)).toBe(
    `Hey, Checkout the Blue Chip Fund. It is at 45.6. More details on Vontra APP - ${settings.BRANCH_LINK}/fund/12`,
  );
  expect(getShareMessage2({ name: 'New Fund', nav: null }, 13)).toMatch(/^Hey, Checkout the New Fund\. More details/);
  expect(getShareMessageForPack('Tax Saver', 96, '9% - 12%')).toContain(` ${settings.BRANCH_LINK}/pack/96`);
});

it.each([
  ['₹ 1,23,456.79', -123456.789, 2],
  ['₹ 1,235', 1234.5, 0],
  ['₹ 1,234.5', 1234.5, 2],
])('shows an amount as %s', (text, amount, decimals) => {
  expect(CommonUtils.getAmountBasedOnUi(amount, decimals)).toBe(text);
});
