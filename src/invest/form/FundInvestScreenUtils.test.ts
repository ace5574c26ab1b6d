import { describe, expect, it, vi } from 'vitest';
import type { InvestmentType } from '@/names/schemaEnums';
import { FundInvestScreenUtils as rules } from './FundInvestScreenUtils';

vi.mock('@/services/analytics', () => ({}));
vi.mock('@/services/errors', () => ({}));

const fund = {
  minAmount: 1000,
  minSipAmount: 1000,
  maxAmount: 0,
  maxSipAmount: 0,
  sipMultipleAmount: 500,
  lumpsumMultipleAmount: 500,
  existingSip: 0,
};

describe('an amount', () => {
  const withLimit = { ...fund, maxSipAmount: 20_000, existingSip: 5000 };
  const practice = { ...fund, folioType: 'virtual' as const };
  it.each([
    [900, fund, 'Minimum investment amount is ₹ 1,000'],
    [0, { ...fund, minSipAmount: 0 }, 'Please enter an amount'],
    [1200, fund, 'Amount should be in multiples of ₹ 500'],
    [500_000, fund, ''],
    [500_500, fund, 'Maximum investment amount is ₹ 5,00,000'],
    [1200, { ...fund, sipMultipleAmount: 0 }, ''],
    [15_000, withLimit, ''],
    [15_500, withLimit, 'Maximum investment amount is ₹ 20,000.\nCurrent active SIP is ₹ 5,000.'],
    [5000, practice, ''],
    [5500, practice, 'Maximum available virtual amount is ₹ 5,000'],
  ])('of %i: %#', (amount, cart, errorMessage) => {
    // 90,000 is the one-time amount. It must not matter while a SIP is chosen.
    const verdict = rules.validatePageDetails('SIP_MF', amount, 90_000, cart, { amount: 5000 });
    expect(verdict).toEqual({ valid: !errorMessage, errorMessage });
  });

  it('is validated with the limits of its kind', () => {
    const cart = { ...fund, minAmount: 5000, maxAmount: 10_000, lumpsumMultipleAmount: 1000 };
    const judge = (amount: number) => rules.validatePageDetails('LUMPSUM_MF', 1000, amount, cart).errorMessage;
    expect([1000, 5000, 5500, 11_000].map(judge)).toEqual([
      'Minimum investment amount is ₹ 5,000',
      '',
      'Amount should be in multiples of ₹ 1000',
      'Maximum investment amount is ₹ 10,000',
    ]);
  });
});

it.each([
  ['2026-04-15T12:00', 1],
  ['2026-04-01T12:00', 0],
  ['2026-01-31T12:00', 0],
])('on %s, the default SIP date keeps its minimum distance next month', (now, index) => {
  expect(rules.getDefaultSipDateIndex([5, 10, 20], new Date(now))).toBe(index);
});

it.each([
  [5, '2026-03-10T12:00', '05 April 2026'],
  [20, '2026-03-30T09:00', '20 May 2026'],
  [20, '2026-12-20T12:00', '20 January 2027'],
])('a SIP on day %i that starts on %s continues on %s', (day, now, nextSipDate) => {
  expect(rules.getSipDateLabels(day, new Date(now)).nextSipDate).toBe(nextSipDate);
});

it.each<[InvestmentType, string, object]>([
  ['SIP_MF', 'SIP_MF', { sipEnabled: true, lumpSumEnabled: true }],
  ['LUMPSUM_MF', 'SIP_MF', { sipEnabled: true, lumpSumEnabled: false }],
  ['SIP_MF', 'LUMPSUM_MF', { sipEnabled: false, lumpSumEnabled: true }],
  ['SIP_MF', 'PRIME_SIP_MF', { sipEnabled: true, lumpSumEnabled: true, monthlyPrimeSipEnabled: true }],
  ['LUMPSUM_MF', 'PRIME_SIP_MF', { sipEnabled: true, lumpSumEnabled: false, monthlyPrimeSipEnabled: true }],
  ['PRIME_SIP_MF', 'SIP_MF', { sipEnabled: true, monthlyPrimeSipEnabled: true, folioType: 'virtual' }],
])('if %s is requested, the screen selects %s: %j', (type, offered, terms) => {
  expect(rules.getDefaultInvestmentType({ sipEnabled: false, lumpSumEnabled: false, ...terms, type })).toBe(offered);
});
