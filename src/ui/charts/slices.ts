import { Color, type ColorToken } from '@/names/colors';

export interface ChartPart {
  name: string;
  /** In any unit: only the share of the sum counts. */
  value: number;
  /** The sum of everything that has no part of its own; it is always grey. */
  isRest?: boolean;
  /** Overrides the next colour of `TABLE`. */
  color?: ColorToken;
}

export interface Slice extends ChartPart {
  /** Among the parts. Use it as the key, since the server may give two parts the same name. */
  place: number;
  color: ColorToken;
  /** Clockwise from the top, in radians. */
  from: number;
  to: number;
}

const TABLE = [Color.BG54, Color.BG55, Color.BG41, Color.BG38, Color.BG56] as const;
const WHOLE = 2 * Math.PI;
/** The smallest angle between two labels, in radians: those of narrow neighbours would cover each other. */
const LABELS_APART = 0.45;

/** The parts of a ring with their colours and angles. Use it, too, for a legend or labels of your own. */
export function slicesOf(parts: readonly ChartPart[]): Slice[] {
  const sum = parts.reduce((total, { value }) => total + Math.max(0, value), 0);
  let from = 0;
  return parts.map((part, index) => {
    const to = from + (sum ? (Math.max(0, part.value) / sum) * WHOLE : 0);
    const color = part.color ?? (part.isRest ? Color.BG57 : (TABLE[index] ?? Color.BG57));
    const slice = { ...part, place: index, color, from, to };
    from = to;
    return slice;
  });
}

/** The middle of each slice, moved to both sides where labels would cover each other. */
export function labelAnglesOf(slices: readonly Slice[]): number[] {
  const angles = slices.map(({ from, to }) => (from + to) / 2);
  // Moving two labels apart may push one of them onto the next, so this takes several rounds.
  for (let round = 0; round < 20; round += 1) {
    for (let place = 0; place < angles.length; place += 1) {
      const next = (place + 1) % angles.length;
      const apart = angles[next]! - angles[place]! + (next === 0 ? WHOLE : 0);
      const missing = Math.max(0, LABELS_APART - apart);
      angles[place]! -= missing / 2;
      angles[next]! += missing / 2;
    }
  }
  return angles;
}

/** "31.42%", "8.6%", "12%" */
export const percentText = (value: number): string => `${Number(value.toFixed(2))}%`;
