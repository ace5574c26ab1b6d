import { expect, it, vi } from 'vitest';
import { buildFundCart, type FundTerms } from '../cart';
import { createPurchase } from './purchase';

vi.mock('@/services/analytics', () => ({}));
vi.mock('@/services/errors', () => ({}));

const onlyLumpsum = 'Only Lumpsum is available for this fund';

it.each([
  ['a SIP+', 'PRIME_SIP_MF', true, ''],
  ['a SIP+ that is not offered any more', 'PRIME_SIP_MF', false, onlyLumpsum],
  ['a SIP', 'SIP_MF', true, onlyLumpsum],
  ['a lumpsum', 'LUMPSUM_MF', true, ''],
] as const)('in a fund without the ordinary SIP, %s is refused: "%4$s"', (_, type, monthlyPrimeSipEnabled, problem) => {
  const terms = { minAmount: 500, minSipAmount: 500, sipEnabled: false, lumpSumEnabled: true, allowedSipDates: [5] };
  const cart = (isPlus: boolean) => buildFundCart({ ...terms, monthlyPrimeSipEnabled: isPlus } as FundTerms, { type });
  const purchase = createPurchase(cart(true));
  purchase.updateTerms(cart(monthlyPrimeSipEnabled), true);
  purchase.set({ type });
  expect(purchase.problem()).toBe(problem);
});
