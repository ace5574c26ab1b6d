import { expect, it } from 'vitest';
import { changeKind, type Entry, limitLines, problemWith, startEntry } from './entry';

const FUND = {
  minAmount: 1000,
  minSipAmount: 1500,
  maxAmount: 50_000,
  maxSipAmount: 10_000,
  existingSip: 4000,
  lumpsumMultipleAmount: 100,
  sipMultipleAmount: 500,
  investmentAmount: 3000,
  sipEnabled: true,
  lumpSumEnabled: true,
};
const sip = (amount: number): Entry => ({ type: 'SIP_MF', amount });
const once = (amount: number): Entry => ({ type: 'LUMPSUM_MF', amount });

it.each([
  ['starts with the requested kind', startEntry({ ...FUND, type: 'SIP_MF' }), sip(3000)],
  [
    'starts with one-time if the fund has no SIP',
    startEntry({ ...FUND, type: 'SIP_MF', sipEnabled: false }),
    once(1000),
  ],
  [
    'starts with a SIP if the fund has nothing else',
    startEntry({ ...FUND, type: 'LUMPSUM_MF', lumpSumEnabled: false }),
    sip(3000),
  ],
  ['is raised to the minimum of the new kind', changeKind(once(1000), 'SIP_MF', FUND), sip(1500)],
  ['keeps an amount that is enough', changeKind(sip(2000), 'LUMPSUM_MF', FUND), once(2000)],
])('%s', (_what, entry, expected) => expect(entry).toEqual(expected));

it.each([
  [sip(1000), 'Amount cannot be less than minimum investment amount.'],
  [sip(7000), 'Amount cannot be greater than maximum investment amount.'],
  [sip(6000), ''],
  [sip(1700), 'Amount should be in multiples of 500'],
  [once(1700), ''],
  [once(50_100), 'Amount cannot be greater than maximum investment amount.'],
])('validates %j: "%s"', (entry, problem) => expect(problemWith(entry, FUND).problem).toBe(problem));

it('shows the limits', () => {
  const unlimited = { ...FUND, maxAmount: 0, lumpsumMultipleAmount: 0 };
  expect(problemWith(once(98_765), unlimited).problem).toBe('');
  expect(limitLines('LUMPSUM_MF', unlimited, true)).toEqual(['Min investment ₹1,000']);
  expect(limitLines('SIP_MF', FUND, true)).toEqual([
    'Min investment ₹1,500',
    'Max investment ₹10,000',
    'Current active SIP ₹4,000',
  ]);
});
