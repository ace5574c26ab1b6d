import { expect, test } from 'vitest';
import { longTermTax, shortTermTax } from './taxOnRedemption';

const record = (category: string, taxableGain: number, tax: number) => ({
  category,
  taxableGain,
  tax,
  hasIndexationBenefit: false,
});

test.each([
  ['Equity', 1_50_000, 10, 1_00_000, 5000],
  ['Equity', 80_000, 10, 80_000, 0],
  ['Equity', -2000, 10, 0, 0],
  // No exemption: 20 % of everything.
  ['Debt', 1_50_000, 20, null, 30_000],
])(
  'a long-term gain on %s of %d at %d %% is exempt up to %s and taxed with %d',
  (category, gain, rate, exempt, tax) => {
    expect(longTermTax(record(category, gain, rate))).toEqual({ gain, rate, exemption: exempt, tax });
  },
);

test('short-term gains are taxed whole, losses not at all', () => {
  expect(shortTermTax(record('Equity', 1000, 15)).tax).toBe(150);
  expect(shortTermTax(record('Equity', -1000, 15)).tax).toBe(0);
});

test('an unknown gain has no tax that could be named', () => {
  const unknown = { category: 'Equity', taxableGain: null, tax: 10 };
  expect(shortTermTax(unknown).tax).toBeNaN();
  expect(longTermTax(unknown)).toMatchObject({ exemption: Number.NaN, tax: Number.NaN });
});
