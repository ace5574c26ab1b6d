import { scaleLinear } from 'd3-scale';
import { curveMonotoneX, line } from 'd3-shape';
import { DateHelpersUtils, getDateAndAbbreviatedMonthStr } from '@/services/dates';
import { type ChartPoint, thinLine } from './thinLine';

/** Room for one point, in pixels: closer ones would only roughen the line. */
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
  /** Of the lines; it decides how near they may come to the upper and lower edge. */
  stroke: number;
}

/** Lines over one pair of hidden axes. The first one can be read. */
export interface Plot {
  /** SVG paths, one for each line; empty for a line of fewer than two points. */
  paths: string[];
  /** First and last date. */
  span: [from: number, to: number];
  across: (date: number) => number;
  /** How high the first line runs there, in pixels from the top. */
  heightAt: (across: number) => number;
  /** Place in the first line of the point whose date is nearest. */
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

/** Dates that divide a time evenly: with the day while it is short, else with the year. */
export function datesAlong([from, to]: readonly [number, number], count: number, format?: (date: number) => string) {
  const textOf = format ?? (to - from > FOUR_MONTHS ? DateHelpersUtils.getMonthAndYear : getDateAndAbbreviatedMonthStr);
  if (from === to) return [textOf(to)];
  return Array.from({ length: count }, (_, index) => textOf(from + ((to - from) * index) / (count - 1)));
}
