import { describe, expect, it } from 'vitest';
import { earnings, ratesFor, typedRate } from './returnsComparison';

it('computes what a monthly and a single investment earn', () => {
  const monthly = earnings({ mode: 'Monthly SIP', amount: 5000, duration: '5Y' });
  expect([monthly.invested, monthly.gain(12)]).toEqual([3_00_000, 1_12_432]);
  const once = earnings({ mode: 'Lumpsum', amount: 5000, duration: '5Y' });
  expect([once.invested, once.gain(12), once.gain(0)]).toEqual([5000, 3812, 0]);
  expect(earnings({ mode: 'Monthly SIP', amount: 0, duration: '1Y' }).gain(12)).toBe(0);
});

describe('the initial rate', () => {
  const category = { return1Y: 4, return3Y: 9, return5Y: 11, return10Y: null };
  it.each([
    ['5Y', { return1Y: 7, return5Y: 15 }, { fund: 15, category: 11 }],
    ['5Y', { return1Y: 7, return5Y: null }, { fund: 11, category: 11 }],
    ['10Y', { return1Y: 7, return3Y: 8 }, { fund: 11, category: 0 }],
    ['1Y', {}, { fund: 0, category: 4 }],
  ] as const)('%s of %o', (duration, returns, rates) => {
    const all = { return1M: 1, return3M: 1, return6M: 1, returnALL: 1 };
    const fund = { return1Y: null, return3Y: null, return5Y: null, return10Y: null, ...all, ...returns };
    expect(ratesFor({ returns: fund, returnsCategory: { ...all, ...category } }, duration)).toEqual(rates);
  });
});

it('takes a rate up to 100 percent', () => {
  expect(['15', '12.5', '120', ''].map(typedRate)).toEqual([15, 12.5, undefined, undefined]);
});
