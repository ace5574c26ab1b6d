import { expect, it } from 'vitest';
import { chargesOf } from './charges';

const figures = (charges: Parameters<typeof chargesOf>[0]) => {
  const { Purchase, Redemption } = chargesOf(charges);
  return [Purchase, Redemption].map((all) => all.map(({ label, value }) => [label, value]));
};

it('lists the charges of a purchase and of a redemption', () => {
  expect(figures({ purchase: { stampDuty: 0.005, expenseRatio: 0.62 }, redemption: 1 })).toEqual([
    [
      ['Stamp Duty', '0.005%'],
      ['Expense Ratio', '0.62%'],
    ],
    [['Exit Load', '1%']],
  ]);
  // A redemption may be free, but an expense ratio of 0 means that it is unknown.
  expect(figures({ purchase: { stampDuty: 0.005, expenseRatio: 0 }, redemption: 0 })).toEqual([
    [
      ['Stamp Duty', '0.005%'],
      ['Expense Ratio', '-'],
    ],
    [['Exit Load', '0%']],
  ]);
});
