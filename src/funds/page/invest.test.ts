import { expect, test } from 'vitest';
import { hasTwoButtons, refusalReason, singleChoice } from './invest';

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
  [{ renderInfo: null }, false, false, 'LUMPSUM_MF'],
  [{ sipEnabled: false }, false, false, 'LUMPSUM_MF'],
  [{ lumpSumEnabled: false }, false, false, 'SIP_MF'],
  [{ lumpSumEnabled: false, monthlyPrimeSipEnabled: true }, false, false, 'PRIME_SIP_MF'],
])('a fund with %o and singleCTA %s has two buttons: %s; a single one orders %s', (fields, single, two, choice) => {
  const changed = { ...fund, ...fields } as Fund;
  expect(hasTwoButtons(changed, single)).toBe(two);
  expect(singleChoice(changed)).toBe(choice);
});

test('practice money buys only growth funds, and regular plans and closed funds are never sold', () => {
  expect(refusalReason(fund, 'real')).toBeUndefined();
  expect(refusalReason(fund, 'virtual')).toBeUndefined();
  expect(refusalReason({ ...fund, purchaseMode: 'REGULAR' }, 'virtual')).toBe('regularPlan');
  expect(refusalReason({ ...fund, isNfo: true }, 'virtual')).toBe('notForPractice');
  expect(refusalReason({ ...fund, planType: 'DIVIDEND_PAYOUT' }, 'virtual')).toBe('notForPractice');
  expect(refusalReason({ ...fund, planType: 'DIVIDEND_PAYOUT' }, 'real')).toBeUndefined();
  expect(refusalReason({ ...fund, enabled: false }, 'real')).toBe('notSold');
});
