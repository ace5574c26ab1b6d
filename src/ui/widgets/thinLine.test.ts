import { expect, test } from 'vitest';
import { thinLine } from './thinLine';

test('a long line keeps its ends and its one peak', () => {
  const points = Array.from({ length: 3000 }, (_, x) => ({ x, y: x === 1234 ? 50 : Math.sin(x / 300) }));
  const thin = thinLine(points, 60);
  expect(thin).toHaveLength(60);
  expect([thin[0], thin.at(-1)]).toEqual([points[0], points.at(-1)]);
  expect(thin).toContain(points[1234]);
  expect(thin.every(({ x }, place) => place === 0 || x > thin[place - 1]!.x)).toBe(true);
  expect(thinLine(points.slice(0, 40), 60)).toHaveLength(40);
});
