import { expect, test } from 'vitest';
import { figuresOf, figureWidth, hasLongFigure } from './figureWidth';

// Measured in the browser with the fonts themselves.
test.each([
  ['₹\u00a099,99,99,999', 'Nunito-Bold', 7.015],
  ['₹\u00a099,99,99,999', 'Nunito-Regular', 6.942],
  ['(+\u00a01,118.33%)', 'Nunito-SemiBold', 6.547],
  ['18,240\u00a0Cr', 'Nunito-Bold', 4.591],
])('%s in %s is %d ems wide', (text, face, width) => {
  expect(figureWidth(text, face)).toBeCloseTo(width, 2);
});

test('a figure in a font of unknown widths does not count as too wide', () => {
  expect(figureWidth('+17.11%', 'Inter-Regular')).toBe(0);
});

test('a line may end between two figures, but not within one', () => {
  expect(figuresOf('+\u00a0₹\u00a01,11,11,111 (+\u00a01,118.33%)')).toEqual([
    '+\u00a0₹\u00a01,11,11,111',
    '(+\u00a01,118.33%)',
  ]);
  expect(figuresOf('Invested: ₹\u00a099,99,99,999')).toEqual(['₹\u00a099,99,99,999']);
});

test('only what could be too wide is measured', () => {
  const texts = ['Flexi Cap', '₹\u00a0500', '14.60%', '3 Years', '₹\u00a012,500', '+\u00a01,118.33%'];
  expect(texts.filter(hasLongFigure)).toEqual(['₹\u00a012,500', '+\u00a01,118.33%']);
});
