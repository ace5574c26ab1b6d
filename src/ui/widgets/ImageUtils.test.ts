import { expect, test } from 'vitest';
import { ImageUtils } from './ImageUtils';

test.each([
  [800, 600, 800, 600],
  [2448, 3264, 1224, 1632],
  [3000, 1000, 1224, 408],
  [1000, 3264, 500, 1632],
])('a picture of %i by %i is drawn at %i by %i', (width, height, actualWidth, actualHeight) => {
  expect(ImageUtils.getCalculatedWidthAndHeight(width, height)).toEqual({ actualWidth, actualHeight });
});

test('only shipped pictures and web addresses are drawn', () => {
  const refused = [undefined, null, {}, { uri: '' }, { uri: 'https://' }, { uri: '/data/card.png' }];
  expect(refused.filter(ImageUtils.isValidImageSource)).toEqual([]);
  const shipped = { uri: '/assets/src/images/a.png', width: 40, height: 18 };
  expect([7, shipped, { uri: 'http://a' }].every(ImageUtils.isValidImageSource)).toBe(true);
});
