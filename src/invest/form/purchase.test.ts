import { expect, it, vi } from 'vitest';
import { buildFundCart, type FundTerms } from '../cart';
import { createPurchase } from './purchase';

vi.mock('@/services/analytics', () => ({}));
vi.mock('@/services/errors', () => ({}));

const ONLY_PLUS = { sipEnabled: false, lumpSumEnabled: false, monthlyPrimeSipEnabled: true };
const PLUS_OR_LUMPSUM = { ...ONLY_PLUS, lumpSumEnabled: true };
const ONLY_LUMPSUM = { ...PLUS_OR_LUMPSUM, monthlyPrimeSipEnabled: false };

it.each([
  ['SIP+ alone', ONLY_PLUS, ''],
  ['SIP+ and lumpsum', PLUS_OR_LUMPSUM, ''],
  ['lumpsum alone by now', ONLY_LUMPSUM, 'Only Lumpsum is available for this fund'],
])('a SIP+ can be bought if the fund offers it, with or without the monthly SIP: %s', (_, offer, problem) => {
  const cart = (offered: typeof ONLY_PLUS) =>
    buildFundCart({ minAmount: 500, minSipAmount: 500, allowedSipDates: [7], ...offered } as FundTerms, {
      type: 'PRIME_SIP_MF',
    });
  const purchase = createPurchase(cart(PLUS_OR_LUMPSUM));
  purchase.updateTerms(cart(offer), true);
  expect([purchase.problem(), purchase.isOffered()]).toEqual([problem, true]);
});
