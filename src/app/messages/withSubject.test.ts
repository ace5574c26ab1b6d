import { expect, it } from 'vitest';
import { withOrder } from './withSubject';

it.each([
  ['It is placed.', 'Axis, ₹ 2,000: It is placed.'],
  ['Axis, ₹ 1,000: It was placed before.', 'Axis, ₹ 1,000: It was placed before.'],
])('names the fund of an order once: %s', (text, named) => {
  expect(withOrder('Axis', 'Axis, ₹ 2,000', text)).toBe(named);
});
