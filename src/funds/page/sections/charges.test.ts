import { expect, it } from 'vitest';
import { chargesOf } from './charges';

const figures = (charges: Parameters<typeof chargesOf>[0]) => {
  const { Purchase, Redemption } = chargesOf(charges);
  return [Purchase, Redemption].map((all) => all.map(({ label, value }) => [label, value]));
};

it('tells what buying costs and what selling does, each by its own figure', () => {
  expect(figures({ purchase: { stampDuty: 0.005, expenseRatio: 0.62 }, redemption: 1 })).toEqual([
    [
      ['Stamp Duty', '0.005%'],
      ['Expense Ratio', '0.62%'],
    ],
    [['Exit Load', '1%']],
  ]);
  // Selling may be free; a fund always costs something to run.
  expect(figures({ purchase: { stampDuty: 0.005, expenseRatio: 0 }, redemption: 0 })).toEqual([
    [
      ['Stamp Duty', '0.005%'],
      ['Expense Ratio', '-'],
    ],
    [['Exit Load', '0%']],
  ]);
});
