import { expect, it } from 'vitest';
import { couponAmount } from './pricing';

it.each([
  ['PERCENTAGE', 20, '199.80'],
  ['FLAT', 150, '150.00'],
])('a %s coupon of %i takes %s off a plan for ₹ 999', (discountType, discountValue, amount) => {
  expect(couponAmount({ code: 'SAVE', discountType, discountValue }, 999)).toBe(amount);
});
