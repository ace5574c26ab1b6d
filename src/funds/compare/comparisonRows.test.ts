import { expect, test } from 'vitest';
import type { FundRecord } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { COMPARISON_ROWS, colorOf, PERIODS } from './comparisonRows';

const rowOf = (key: string) => COMPARISON_ROWS.find((one) => one.key === key)!;

const fund = {
  fundType: 'HYBRID',
  exitLoad: 0,
  modifiedDurationLong: 3.45,
  fundMetaData: {
    returns: { return5yr: 12.5, return1yr: -3.2, return6m: 0 },
    nav: 45.1,
    differenceInReturn: -0.8,
    aum: 123_456_789_000,
    expenseRatio: 1.05,
    fundRiskData: { alpha1yr: 2.14, alpha3yr: 1.2, alpha5yr: -0.36, beta5yr: 0.91 },
  },
} as FundRecord;

test.each([
  ['categories', 'Hybrid', Color.Text1],
  ['returns5yr', '12.5%', Color.Success],
  ['returns1yr', '-3.2%', Color.Error],
  ['returns6m', '-', Color.Text1],
  ['returns3yr', '-', Color.Text1],
  ['nav', '₹ 45.1', Color.Text1],
  ['exitLoad', '-', Color.Text1],
  ['expenseRatio', '1.05%', Color.Success],
  ['aum', '12,345.68', Color.Text1],
  ['alpha', '2.14', Color.Text1],
  ['beta', '0.91', Color.Text1],
  ['duration', '3.45', Color.Text1],
  ['ytm', '-', Color.Text1],
])('%s shows %s', (key, text, color) => {
  const row = rowOf(key);
  expect(row.text(fund, row.period)).toBe(text);
  expect(colorOf(text)).toBe(color);
});

test('alpha is that of the chosen period, and only a direct plan that earns more is praised', () => {
  expect(PERIODS.map((period) => rowOf('alpha').text(fund, period))).toEqual(['2.14', '1.2', '-0.36']);
  const note = (differenceInReturn: number) =>
    rowOf('nav').note?.({ fundMetaData: { ...fund.fundMetaData, differenceInReturn } } as FundRecord);
  expect([-0.8, 0, 0.6].map(note)).toEqual([undefined, undefined, 'Direct fund provides 0.6% more than regular']);
});

test('a fund without data has a dash in every row', () => {
  const texts = COMPARISON_ROWS.map((row) => row.text({} as FundRecord, row.period));
  expect(new Set(texts)).toEqual(new Set(['-']));
});
