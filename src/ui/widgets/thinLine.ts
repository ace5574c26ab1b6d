export interface ChartPoint {
  x: number;
  y: number;
}

/**
 * As many points as a line of that width can show. Of each stretch the point stays that, with its neighbours, spans the
 * largest triangle: peaks and falls survive, and ten years draw as fast as one.
 */
export function thinLine(points: readonly ChartPoint[], count: number): readonly ChartPoint[] {
  if (points.length <= count || count < 3) return points;
  const stretch = (points.length - 2) / (count - 2);
  const startOf = (index: number) => Math.floor(index * stretch) + 1;
  const kept: ChartPoint[] = [points[0]!];
  for (let index = 0; index < count - 2; index++) {
    const before = kept.at(-1)!;
    const end = startOf(index + 1);
    const following = points.slice(end, Math.min(startOf(index + 2), points.length));
    const next = {
      x: following.reduce((sum, { x }) => sum + x, 0) / following.length,
      y: following.reduce((sum, { y }) => sum + y, 0) / following.length,
    };
    let best = points[startOf(index)]!;
    let largest = -1;
    for (let place = startOf(index); place < end; place++) {
      const { x, y } = points[place]!;
      const area = Math.abs((before.x - next.x) * (y - before.y) - (before.x - x) * (next.y - before.y));
      if (area > largest) {
        largest = area;
        best = points[place]!;
      }
    }
    kept.push(best);
  }
  return [...kept, points.at(-1)!];
}
