import { expect, test } from 'vitest';
import { figureWidth, hasLongFigure } from './figureWidth';

// Measured in the browser with the fonts themselves.
test.each([
  ['₹\u00a099,99,99,999', 'Nunito-Bold', false, 7.015],
  ['₹\u00a099,99,99,999', 'Nunito-Regular', false, 6.942],
  ['Invested: ₹\u00a099,99,99,999', 'Nunito-Bold', false, 7.015],
  ['+\u00a0₹\u00a01,11,11,111 (+\u00a01,118.33%)', 'Nunito-Bold', false, 7.286],
  ['(+\u00a01,118.33%)', 'Nunito-SemiBold', true, 6.547],
  ['₹\u00a018,240\u00a0Cr', 'Nunito-Bold', true, 5.462],
])('%s in %s (one line: %s) is %d ems wide', (text, face, isOneLine, width) => {
  expect(figureWidth(text, face, isOneLine)).toBeCloseTo(width, 2);
});

test('only what could be too wide is measured', () => {
  const texts = ['Flexi Cap', '₹\u00a0500', '14.60%', '3 Years', '₹\u00a012,500', '+\u00a01,118.33%'];
  expect(texts.filter(hasLongFigure)).toEqual(['₹\u00a012,500', '+\u00a01,118.33%']);
});
