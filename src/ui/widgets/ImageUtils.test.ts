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

test('only shipped, picked and web pictures are drawn', () => {
  const refused = [undefined, null, {}, { uri: '' }, { uri: 'https://' }, { uri: '/data/card.png' }];
  expect(refused.filter(ImageUtils.isValidImageSource)).toEqual([]);
  const shipped = { uri: '/assets/src/images/a.png', width: 40, height: 18 };
  const picked = { uri: 'file:///data/user/0/app/files/picked/pan.jpg' };
  expect([7, shipped, picked, { uri: 'http://a' }].every(ImageUtils.isValidImageSource)).toBe(true);
});
