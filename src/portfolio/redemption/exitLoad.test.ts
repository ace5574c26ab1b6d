import { expect, test } from 'vitest';
import { type ExitLoadSlab, formatDays, freeOfExitLoad, sortSlabs } from './exitLoad';

test.each([
  [0, '0 day'],
  [29, '29 days'],
  [30, '1 month'],
  [45, '2 months'],
  [364, '12 months'],
  [394, '1 year'],
  [395, '1.1 years'],
])('%i days are written as %s', (days, text) => expect(formatDays(days)).toBe(text));

const slab = (lowBreakPoint: number, value: number, amount: number) =>
  ({ lowBreakPoint, value, amount, units: amount / 10 }) as ExitLoadSlab;

test('the quantity without exit load never exceeds what can be redeemed', () => {
  const slabs = [slab(365, 0, 10_000), slab(0, 1, 8000)];
  expect(sortSlabs(slabs).map(({ value }) => value)).toEqual([1, 0]);
  expect(slabs[0]?.value).toBe(0);
  expect(freeOfExitLoad(slabs, 'amount', 18_000)).toBe(10_000);
  expect(freeOfExitLoad(slabs, 'amount', 6000)).toBe(6000);
  expect(freeOfExitLoad(slabs, 'units', 1800)).toBe(1000);
  expect(freeOfExitLoad([], 'amount', 1800)).toBe(0);
  expect(freeOfExitLoad([slab(0, 0, 1234.562)], 'amount', 1234.562)).toBe(1234.562);
});
