import { expect, test } from 'vitest';
import { shareOf, valueAfterKey, valueAt } from './sliderValue';

const AMOUNT = { min: 1000, max: 100_000, step: 1000 };
const MANDATE = { min: 50_000, max: 90_000, step: 10_000 };

test('the whole track serves the range, also one that does not begin at 0', () => {
  expect([0, 0.5, 1].map((share) => valueAt(share, AMOUNT))).toEqual([1000, 51_000, 100_000]);
  expect([-0.2, 0.12, 0.13, 1.4].map((share) => valueAt(share, MANDATE))).toEqual([50_000, 50_000, 60_000, 90_000]);
  expect(valueAt(1, { min: 0, max: 95, step: 10 })).toBe(100);
  expect([500, 70_000, 200_000].map((value) => shareOf(value, MANDATE))).toEqual([0, 0.5, 1]);
  expect(shareOf(90_000, { min: 90_000, max: 90_000, step: 10_000 })).toBe(0);
});

test.each([
  ['ArrowRight', 6000],
  ['ArrowDown', 4000],
  ['PageUp', 15_000],
  ['PageDown', 1000],
  ['Home', 1000],
  ['End', 100_000],
  ['a', undefined],
])('%s leads from 5000 to %s', (key, value) => {
  expect(valueAfterKey(key, 5000, AMOUNT)).toBe(value);
});
