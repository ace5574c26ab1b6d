export interface ChartPoint {
  x: number;
  y: number;
}

const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

/**
 * Reduces a line to `count` points: the first, the last, and the averages of equal sections between them. Ten years of
 * daily values then draw as fast as one, and daily jumps do not hide the trend.
 */
export function thinLine(points: readonly ChartPoint[], count: number): readonly ChartPoint[] {
  if (points.length <= count || count < 3) return points;
  const inner = points.slice(1, -1);
  const stretches = count - 2;
  const startOf = (stretch: number) => Math.floor((stretch * inner.length) / stretches);
  const middles = Array.from({ length: stretches }, (_, stretch) => {
    const within = inner.slice(startOf(stretch), startOf(stretch + 1));
    return { x: mean(within.map(({ x }) => x)), y: mean(within.map(({ y }) => y)) };
  });
  return [points[0]!, ...middles, points.at(-1)!];
}
