import type { ColorToken } from '@/names/colors';
import type { Theme } from '@/ui/theme/ThemeContext';

// Builds animated drawings in the style of `drawings.json`, as Lottie documents in the colours of the theme.

interface Key {
  at: number;
  is: readonly number[];
}

const RATE = 30;
/** Size of an animation. The grid of the drawings, 160 by 120, is in its lower part. */
const SIZE = { w: 200, h: 196 };
const LEFT = 20;
const TOP = 62;

const still = (value: unknown) => ({ a: 0, k: value });
const EASE = { i: { x: [0.4], y: [1] }, o: { x: [0.6], y: [0] } };
const moving = (keys: readonly Key[]) => ({ a: 1, k: keys.map(({ at, is }) => ({ t: at, s: is, ...EASE })) });
/** Keyframes of an opacity or a position: "frame value" or "frame x y". */
export const keys = (...steps: readonly string[]): Key[] =>
  steps.map((step) => {
    const [at = 0, ...is] = step.split(' ').map(Number);
    return { at, is };
  });

function ink(theme: Theme, token: ColorToken): number[] {
  const digits = /^#([\da-f]{6})/i.exec(theme[token])?.[1] ?? '808080';
  return [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16) / 255).concat(1);
}

/** Straight lines between points: "44,48 80,24 116,48". */
export function line(points: string, closed = false): object {
  const corners = points.split(' ').map((point) => point.split(',').map(Number));
  // Two separate lists, since the browser's player changes both.
  const straight = () => corners.map(() => [0, 0]);
  return { ty: 'sh', ks: still({ c: closed, v: corners, i: straight(), o: straight() }) };
}
export const disc = (x: number, y: number, radius: number): object => ({
  ty: 'el',
  p: still([x, y]),
  s: still([2 * radius, 2 * radius]),
});

interface Pen {
  fill?: ColorToken;
  stroke?: ColorToken;
  width?: number;
  /** How much of the line is visible, in percent. */
  written?: readonly Key[];
}

export function drawn(theme: Theme, { fill, stroke, width = 2, written }: Pen, ...shapes: readonly object[]): object {
  return {
    ty: 'gr',
    it: [
      ...shapes,
      ...(written ? [{ ty: 'tm', s: still(0), e: moving(written), o: still(0), m: 1 }] : []),
      ...(stroke ? [{ ty: 'st', c: still(ink(theme, stroke)), o: still(100), w: still(width), lc: 2, lj: 2 }] : []),
      ...(fill ? [{ ty: 'fl', c: still(ink(theme, fill)), o: still(100) }] : []),
      { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
    ],
  };
}

interface Layer {
  /** The first group is on top. */
  groups: readonly object[];
  shift?: readonly Key[];
  opacity?: readonly Key[];
}

export function animation(frames: number, ...layers: readonly Layer[]): object {
  const placed = (shift: readonly Key[]) =>
    shift.map(({ at, is: [x = 0, y = 0] }) => ({ at, is: [LEFT + x, TOP + y, 0] }));
  const layer = ({ groups, shift, opacity }: Layer, index: number) => {
    const position = shift ? moving(placed(shift)) : still([LEFT, TOP, 0]);
    const seen = opacity ? moving(opacity) : still(100);
    const ks = { o: seen, r: still(0), p: position, a: still([0, 0, 0]), s: still([100, 100, 100]) };
    const time = { ip: 0, op: frames, st: 0, sr: 1 };
    return { ...time, ddd: 0, ind: index + 1, ty: 4, nm: `${index + 1}`, ks, ao: 0, shapes: groups, bm: 0 };
  };
  return {
    v: '5.7.0',
    fr: RATE,
    ip: 0,
    op: frames,
    ...SIZE,
    nm: 'Drawing',
    ddd: 0,
    assets: [],
    layers: layers.map(layer),
  };
}
