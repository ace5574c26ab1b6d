import { expect, test } from 'vitest';
import { getCustomMandateAmount, getLeastMandateAmount } from './mandateLimits';

test.each([
  [4000, 10_000, 10_000],
  [7500, 15_000, 10_000],
  [60_000, 100_000, 60_000],
  // No mandate may allow more.
  [150_000, 100_000, 100_000],
])('a SIP of %i asks for a mandate of %i, and %i at least', (amount, asked, least) => {
  expect([getCustomMandateAmount(amount), getLeastMandateAmount(amount)]).toEqual([asked, least]);
});
