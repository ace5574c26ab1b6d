import { expect, it, test } from 'vitest';
import { datesAlong, plot } from './plot';

const SIZE = { width: 300, height: 100, stroke: 2 };
const day = (month: number, date: number) => new Date(2026, month - 1, date).getTime();

test('a touch selects the point with the nearest date, even where points are missing', () => {
  // Days 0 to 3, then none until day 30: the position follows the date, and not the number of points.
  const points = [0, 1, 2, 3, 30].map((x) => ({ x, y: x }));
  const { nearest } = plot([points], SIZE);
  expect([0, 14, 16, 160, 170, 300].map(nearest)).toEqual([0, 1, 2, 3, 4, 4]);
});

test('a point without a date is neither drawn nor selected, and the others keep their index', () => {
  const points = [
    { x: Number.NaN, y: 5 },
    { x: 0, y: 1 },
    { x: 10, y: 2 },
  ];
  const { nearest, paths } = plot([points], SIZE);
  expect([nearest(0), nearest(300)]).toEqual([1, 2]);
  expect(paths[0]).not.toContain('NaN');
});

test('two lines share their axes, and the marker is on the first', () => {
  const own = [
    { x: 0, y: 0 },
    { x: 10, y: 10 },
  ];
  const other = [
    { x: 0, y: 0 },
    { x: 20, y: 20 },
  ];
  const { heightAt, across, paths } = plot([own, other], SIZE);
  expect(across(10)).toBe(150);
  // The least value is 98 pixels from the top, the greatest 2.
  expect([0, 150].map(heightAt)).toEqual([98, 50]);
  expect(paths).toEqual(['M0,98L150,50', 'M0,98L300,2']);
});

test('a single value is in the middle, without a line', () => {
  const { paths, across, heightAt } = plot([[{ x: 5, y: 7 }]], SIZE);
  expect([paths[0], across(5), heightAt(150)]).toEqual(['', 150, 50]);
});

it.each([
  [day(1, 1), day(1, 31), ['1 Jan', '11 Jan', '21 Jan', '31 Jan']],
  [day(1, 1), day(12, 31), ['Jan 2026', 'May 2026', 'Aug 2026', 'Dec 2026']],
  [day(3, 4), day(3, 4), ['4 Mar']],
])('names the dates from %i to %i', (from, to, texts) => {
  expect(datesAlong([from, to], 4)).toEqual(texts);
});
