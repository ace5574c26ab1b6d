import { expect, test } from 'vitest';
import { thinLine } from './thinLine';

test('a long line keeps its ends and its shape', () => {
  const points = Array.from({ length: 3002 }, (_, x) => ({ x, y: 2 * x + (x % 2) }));
  const thin = thinLine(points, 62);
  expect(thin).toHaveLength(62);
  expect([thin[0], thin.at(-1)]).toEqual([points[0], points.at(-1)]);
  expect(thin[1]).toEqual({ x: 25.5, y: 51.5 });
  expect(thinLine(points.slice(0, 40), 62)).toHaveLength(40);
});
