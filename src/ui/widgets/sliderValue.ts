export interface SliderRange {
  min: number;
  max: number;
  step: number;
}

/** The position of a value on the track, from 0 to 1. */
export function shareOf(value: number, { min, max }: SliderRange): number {
  return max > min ? Math.min(1, Math.max(0, (value - min) / (max - min))) : 0;
}

/** The value at a position on the track, rounded to a multiple of the step. */
export function valueAt(share: number, { min, max, step }: SliderRange): number {
  const value = Math.max(min, Math.min(max, min + share * (max - min)));
  return Math.round(value / step) * step;
}

/** How many steps a key goes; "Home" and "End" go all the way. */
const KEYS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -10,
  PageUp: 10,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** Undefined for a key that does not move a slider. */
export function valueAfterKey(key: string, value: number, { min, max, step }: SliderRange): number | undefined {
  const steps = KEYS[key];
  return steps === undefined ? undefined : Math.max(min, Math.min(max, value + steps * step));
}
