const SAME_PLACE = 20;

/** Tells of each press whether it follows the one before it at once and at the same place. */
export function doubleTapWithin(milliseconds: number) {
  let last = { at: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
  return (at: number, x: number, y: number): boolean => {
    const before = last;
    last = { at, x, y };
    return at - before.at < milliseconds && Math.hypot(x - before.x, y - before.y) < SAME_PLACE;
  };
}
