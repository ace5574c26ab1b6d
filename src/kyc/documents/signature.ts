/** One sample of a finger's movement, within the pad. */
export interface Point {
  x: number;
  y: number;
  /** Of the touch, in milliseconds. */
  time: number;
}

export function pointsToSvg(points: readonly Point[]): string {
  const [first] = points;
  if (!first) return '';
  return `M ${first.x},${first.y}${points.map(({ x, y }) => ` L ${x},${y}`).join('')}`;
}

/** A tap leaves a dot. */
export function finishedStroke(points: readonly Point[]): readonly Point[] {
  const [only] = points;
  return only && points.length === 1 ? [only, { ...only, x: only.x + 1, y: only.y + 1 }] : points;
}
