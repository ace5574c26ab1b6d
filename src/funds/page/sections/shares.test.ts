import { expect, it } from 'vitest';
import { rowsOf, type Share, tabsOf } from './shares';

const shares = (...percents: (number | null)[]): Share[] =>
  percents.map((percent, at) => ({ name: `N${at}`, percent }));
const values = (list: Share[], isWhole = false) => rowsOf(list, isWhole).rows.map(({ value }) => value);

it('lists the largest shares first, and only six until the user expands the list', () => {
  expect(values(shares(5.2, 9.1, 7.4))).toEqual([9.1, 7.4, 5.2]);
  expect(rowsOf(shares(1, 2, 3, 4, 5, 6), false).isLong).toBe(false);
  const seven = shares(1, 2, 3, 4, 5, 6, 7);
  expect(rowsOf(seven, false).isLong).toBe(true);
  expect(values(seven)).toHaveLength(6);
  expect(values(seven, true)).toHaveLength(7);
});

it('counts an entry without a row among the six of the short list', () => {
  expect(values(shares(1, 2, 3, 4, 5, 6, 0))).toHaveLength(6);
  const nameless = shares(1, 2, 3, 4, 5, 6, 90).map((share) => (share.percent === 90 ? { ...share, name: '' } : share));
  expect(values(nameless)).toEqual([6, 5, 4, 3, 2]);
});

it.each([
  ['Equity', ['Holdings', 'Sectors']],
  ['DEBT', ['Holdings', 'Instruments']],
  ['Hybrid', ['Holdings', 'Sectors', 'Instruments']],
  [null, ['Holdings', 'Sectors', 'Instruments']],
])('a fund of category %s shows %j', (category, tabs) => {
  expect(tabsOf(category)).toEqual(tabs);
});
