import { expect, test } from 'vitest';
import { fitted } from './signature';

const LOW = [
  [
    { x: 60, y: 400, time: 1 },
    { x: 260, y: 500, time: 2 },
  ],
];

test.each([
  ['room enough', { width: 358, height: 587 }, [60, 400, 260, 500]],
  ['half the screen: it moves up', { width: 358, height: 160 }, [60, 56, 260, 156]],
  ['less than it is high: it shrinks', { width: 358, height: 58 }, [60, 4, 160, 54]],
  ['a narrower screen: it moves in', { width: 220, height: 587 }, [16, 400, 216, 500]],
  ['covered by another screen', { width: 0, height: 0 }, [60, 400, 260, 500]],
])('a signature on a pad of another size, %s', (_case, pad, expected) => {
  expect(fitted(LOW, pad).flatMap((stroke) => stroke.flatMap(({ x, y }) => [x, y]))).toEqual(expected);
});
