import { expect, test } from 'vitest';
import { hasTwoButtons, refusalMessage, singleChoice } from './invest';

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
])('a fund with %o, one button asked for: %s, has two buttons: %s; one orders %s', (own, single, two, choice) => {
  const asked = { ...fund, ...own } as Fund;
  expect(hasTwoButtons(asked, single)).toBe(two);
  expect(singleChoice(asked)).toBe(choice);
});

test('practice money buys growth funds only, and nobody buys a regular plan or a closed fund', () => {
  expect(refusalMessage(fund, 'real')).toBeUndefined();
  expect(refusalMessage(fund, 'virtual')).toBeUndefined();
  expect(refusalMessage({ ...fund, purchaseMode: 'REGULAR' }, 'virtual')).toBe('regularPlan');
  expect(refusalMessage({ ...fund, isNfo: true }, 'virtual')).toBe('notForPractice');
  expect(refusalMessage({ ...fund, planType: 'DIVIDEND_PAYOUT' }, 'virtual')).toBe('notForPractice');
  expect(refusalMessage({ ...fund, planType: 'DIVIDEND_PAYOUT' }, 'real')).toBeUndefined();
  expect(refusalMessage({ ...fund, enabled: false }, 'real')).toBe('notSold');
});
