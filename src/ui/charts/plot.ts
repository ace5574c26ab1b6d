import { scaleLinear } from 'd3-scale';
import { curveMonotoneX, line } from 'd3-shape';
import { DateHelpersUtils, getDateAndAbbreviatedMonthStr } from '@/services/dates';
import { type ChartPoint, thinLine } from './thinLine';

/** Least distance between two points in pixels: closer points only make the line look rough. */
const POINT_ROOM = 5;

const extent = (values: readonly number[]): [number, number] => {
  let [low, high] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (const value of values) {
    if (value < low) low = value;
    if (value > high) high = value;
  }
  return [low, high];
};

const isDrawn = ({ x, y }: ChartPoint) => Number.isFinite(x) && Number.isFinite(y);

export interface Size {
  width: number;
  height: number;
  /** Width of the lines, which keep this distance from the upper and lower edge. */
  stroke: number;
}

/** Lines on common, invisible axes. The user can read values from the first line. */
export interface Plot {
  /** SVG paths, one for each line; empty for a line of fewer than two points. */
  paths: string[];
  /** First and last date. */
  span: [from: number, to: number];
  /** The x position of a date in pixels. */
  across: (date: number) => number;
  /** The first line's distance from the top at this x position, in pixels. */
  heightAt: (across: number) => number;
  /** Index of the first line's point whose date is nearest to this x position. */
  nearest: (across: number) => number;
}

export function plot(lines: readonly (readonly ChartPoint[])[], { width, height, stroke }: Size): Plot {
  const thinned = lines.map((points) => thinLine(points.filter(isDrawn), Math.ceil(width / POINT_ROOM)));
  const all = thinned.flat();
  const span = extent(all.map(({ x }) => x));
  const across = scaleLinear(span, [0, width]);
  const down = scaleLinear(extent(all.map(({ y }) => y)), [height - stroke, stroke]);
  const draw = line<ChartPoint>(
    ({ x }) => across(x),
    ({ y }) => down(y),
  ).curve(curveMonotoneX);
  const [firstLine = []] = thinned;
  const firstLineY = scaleLinear(
    firstLine.map(({ x }) => across(x)),
    firstLine.map(({ y }) => down(y)),
  ).clamp(true);
  return {
    paths: thinned.map((points) => (points.length > 1 ? (draw(points) ?? '') : '')),
    span,
    across,
    heightAt: (place) => (firstLine.length > 1 ? firstLineY(place) : height / 2),
    nearest(place) {
      const distances = lines[0]?.map((point) => (isDrawn(point) ? Math.abs(across(point.x) - place) : Infinity)) ?? [];
      return distances.indexOf(extent(distances)[0]);
    },
  };
}

const FOUR_MONTHS = 120 * 86_400_000;

/** Evenly spaced dates as texts: with the day for a period of up to four months, otherwise with the year. */
export function datesAlong([from, to]: readonly [number, number], count: number, format?: (date: number) => string) {
  const textOf = format ?? (to - from > FOUR_MONTHS ? DateHelpersUtils.getMonthAndYear : getDateAndAbbreviatedMonthStr);
  if (from === to) return [textOf(to)];
  return Array.from({ length: count }, (_, index) => textOf(from + ((to - from) * index) / (count - 1)));
}
