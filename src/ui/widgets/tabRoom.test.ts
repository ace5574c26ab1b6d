import { expect, test } from 'vitest';
import { tabRoom } from './tabRoom';

test('titles that fit keep or reduce their padding, others leave one half visible at the edge', () => {
  expect(tabRoom([80, 80], 360)).toBe(16);
  expect(tabRoom([100, 100, 100], 360)).toBe(10);
  // Five of 80 + 32 = 112 each: the edge at 360 would fall 24 into the fourth. Its centre moves there from 376,
  // which needs less than the plain space, so the third one, centred at 280, goes there: (360 - 160 - 40) / 5 = 32.
  expect(tabRoom([80, 80, 80, 80, 80], 360)).toBe(32);
  // The fourth is centred at 3 x 92 + 46 = 322; (360 - 180 - 30) / 7.
  expect(tabRoom([60, 60, 60, 60, 60], 360)).toBeCloseTo(21.43);
});
