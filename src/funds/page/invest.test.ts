import { expect, test } from 'vitest';
import { hasTwoButtons, refusalOf, singleChoice } from './invest';

type Fund = Parameters<typeof hasTwoButtons>[0];

const fund = {
  renderInfo: { cta: 2 },
  sipEnabled: true,
  lumpSumEnabled: true,
  monthlyPrimeSipEnabled: false,
  purchaseMode: 'DIRECT',
  isNfo: false,
  enabled: true,
  planType: 'GROWTH',
} as Fund;

test.each([
  [{}, false, true, 'LUMPSUM_MF'],
  [{}, true, false, 'LUMPSUM_MF'],
  [{ renderInfo: { cta: 1 } }, false, false, 'LUMPSUM_MF'],
  [{ sipEnabled: false }, false, false, 'LUMPSUM_MF'],
  [{ lumpSumEnabled: false }, false, false, 'SIP_MF'],
  [{ lumpSumEnabled: false, monthlyPrimeSipEnabled: true }, false, false, 'PRIME_SIP_MF'],
])('a fund with %o and singleCTA %s has two buttons: %s; a single one orders %s', (fields, single, two, choice) => {
  const changed = { ...fund, ...fields } as Fund;
  expect(hasTwoButtons(changed, single)).toBe(two);
  expect(singleChoice(changed)).toBe(choice);
});

test('practice money buys only growth funds, and regular plans and closed funds are never sold', () => {
  expect(refusalOf(fund, 'real')).toBeUndefined();
  expect(refusalOf(fund, 'virtual')).toBeUndefined();
  expect(refusalOf({ ...fund, purchaseMode: 'REGULAR' }, 'virtual')).toBe('regularPlan');
  expect(refusalOf({ ...fund, isNfo: true }, 'virtual')).toBe('notForPractice');
  expect(refusalOf({ ...fund, planType: 'DIVIDEND_PAYOUT' }, 'virtual')).toBe('notForPractice');
  expect(refusalOf({ ...fund, planType: 'DIVIDEND_PAYOUT' }, 'real')).toBeUndefined();
  expect(refusalOf({ ...fund, enabled: false }, 'real')).toBe('notSold');
});
