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

/** Makes a tap visible as a dot. */
export function finishedStroke(points: readonly Point[]): readonly Point[] {
  const [only] = points;
  return only && points.length === 1 ? [only, { ...only, x: only.x + 1, y: only.y + 1 }] : points;
}

/** Keeps the whole width of the strokes visible at the edge. */
const MARGIN = 4;

/** Moves a drawing into a pad that has become smaller, as in a split screen, and shrinks it if necessary. */
export function fitted(
  strokes: readonly (readonly Point[])[],
  pad: { width: number; height: number },
): readonly (readonly Point[])[] {
  const points = strokes.flat();
  const along = (axis: 'x' | 'y', size: number) => {
    const places = points.map((point) => point[axis]);
    const from = Math.min(...places);
    return { from, to: Math.max(...places), length: Math.max(...places) - from, size, room: size - 2 * MARGIN };
  };
  const axes = { x: along('x', pad.width), y: along('y', pad.height) };
  const both = [axes.x, axes.y];
  // A covered screen may have no size at all.
  if (both.some(({ room }) => room <= 0) || both.every(({ to, size }) => to <= size)) return strokes;
  const scale = Math.min(1, ...both.map(({ length, room }) => room / Math.max(length, 1)));
  const move = (place: number, { from, length, size }: typeof axes.x) =>
    Math.max(MARGIN, Math.min(from, size - MARGIN - length * scale)) + (place - from) * scale;
  return strokes.map((stroke) => stroke.map(({ x, y, time }) => ({ x: move(x, axes.x), y: move(y, axes.y), time })));
}
