import { expect, it } from 'vitest';
import { firstPeriod, pointsOf, within } from './dividends';

const DAY = 86_400_000;
const now = new Date(2026, 2, 31, 12);
const paid = (...days: number[]) => days.map((ago) => ({ x: now.getTime() - ago * DAY, y: 1 }));

it.each([
  [4000, '3Y'],
  [1096, '3Y'],
  [1095, '1Y'],
  [365, '6M'],
  [182, '3M'],
  [90, '1M'],
  [30, undefined],
] as const)('a first dividend %i days ago opens the chart on %s', (age, period) => {
  expect(firstPeriod(paid(age, 1), now)).toBe(period);
});

it('counts in calendar months, and leaves out dividends without a date', () => {
  // A month before 31 March is 3 March.
  expect(within(paid(29, 28, 27), '1M', now)).toHaveLength(1);
  expect(within(paid(5000, 1), 'MAX', now)).toHaveLength(2);
  const history = [
    { dividendValue: 2, date: 'soon' },
    { dividendValue: null, date: '2026-01-02' },
  ];
  expect(pointsOf(history as Parameters<typeof pointsOf>[0]).map(({ y }) => y)).toEqual([0]);
  expect(firstPeriod([], now)).toBeUndefined();
});
