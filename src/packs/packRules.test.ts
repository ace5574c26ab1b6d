import { expect, it } from 'vitest';
import { estimate, packWithAmount, rangeOf } from './packRules';

it.each([
  [12, '10-14%'],
  [12.5, '10.5-14.5%'],
  [15.75, '13.75-17.75%'],
])('shows returns of %s percent as %s', (returns, range) => {
  expect(rangeOf(returns)).toBe(range);
});

it.each([
  ['sip', 5000, 12, 412_432],
  ['lumpSum', 60_000, 12, 105_741],
  ['lumpSum', 10_000, null, 10_510],
] as const)('estimates %s of %s over five years at %s', (kind, amount, returns, value) => {
  expect(estimate({ kind, amount, years: 5, returns })).toBe(value);
});

it('passes on the amount of the chosen way to invest, if the pack accepts it', () => {
  const rules = { enabled: true, minAmount: 5000, defaultAmount: 6000, multipleAmount: 500 };
  const info = { id: '51', packName: 'Steady', allowedSipDates: [5], sip: rules, lumpSum: rules } as never;
  const amounts = { sip: 7000, lumpSum: 3000 };
  expect(packWithAmount(info, 'sip', amounts)).toMatchObject({ sip: { defaultAmount: 7000 }, lumpSum: rules });
  expect(packWithAmount(info, 'lumpSum', amounts)).toMatchObject({ lumpSum: { defaultAmount: 6000 }, sip: rules });
});
