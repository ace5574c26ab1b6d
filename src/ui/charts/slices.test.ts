import { expect, test } from 'vitest';
import { Color } from '@/names/colors';
import { labelAnglesOf, percentText, slicesOf } from './slices';

test('parts close the ring whatever their sum, and the rest is always grey', () => {
  const slices = slicesOf([
    { name: 'Equity', value: 30 },
    { name: 'Others', value: 0 },
    { name: 'Others', value: 10, isRest: true },
  ]);
  expect(slices.map(({ from, to }) => [from / Math.PI, to / Math.PI])).toEqual([
    [0, 1.5],
    [1.5, 1.5],
    [1.5, 2],
  ]);
  expect(slices.map(({ color }) => color)).toEqual([Color.BG54, Color.BG55, Color.BG57]);
  expect(slices.map(({ place }) => place)).toEqual([0, 1, 2]);
  expect(slicesOf([{ name: 'Nothing', value: 0 }])[0]).toMatchObject({ from: 0, to: 0 });
});

test('labels of narrow slices lie apart on both sides of the top, and the others at the middle of their slice', () => {
  const slices = slicesOf([2, 2, 94, 2].map((value) => ({ name: 'Fund', value })));
  const angles = labelAnglesOf(slices);
  const apart = angles.map((angle, place) => (angles[place + 1] ?? angles[0]! + 2 * Math.PI) - angle);
  expect(Math.min(...apart)).toBeCloseTo(0.45);
  expect(angles[2]).toBe((slices[2]!.from + slices[2]!.to) / 2);
});

test('shares have two decimals at most', () => {
  expect([31.416, 8.6, 12].map(percentText)).toEqual(['31.42%', '8.6%', '12%']);
});
