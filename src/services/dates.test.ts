import { afterEach, expect, it, vi } from 'vitest';
import * as d from './dates';

const thursday = new Date(2023, 0, 5, 15, 7);
const noDate = new Date(Number.NaN);

it.each([
  ['5 Jan 2023', d.getFormattedDate(thursday)],
  ['5 January 2023', d.getFormattedDate(thursday.getTime(), true)],
  ['05 Jan 2023', d.getFormattedDate(thursday, false, true)],
  ['15 Sep 2023', d.getFormattedDate(new Date(2023, 8, 15), false, true)],
  ['--', d.getFormattedDate(0)],
  ['--', d.getFormattedDate('soon')],
  ['2023-01-05', d.getReadableDate(thursday)],
  ['', d.getReadableDate(noDate)],
  ['Thu, 5 Jan, 3:07pm', d.getReadableDate02(thursday)],
  ['12:05am', d.formatAMPM(new Date(2023, 0, 5, 0, 5))],
  ['12:00pm', d.formatAMPM(new Date(2023, 0, 5, 12))],
  ['11:59pm', d.formatAMPM(new Date(2023, 0, 5, 23, 59))],
  ['', d.formatAMPM(noDate)],
  ['05 Jan 2023', d.getFormattedSipDate('05-01-2023')],
  ['--', d.getFormattedSipDate('05-13-2023')],
  ['05 Dec 2023', d.getFormattedNfoDate('05/12/2023')],
  ['-', d.getFormattedNfoDate('')],
  ['5 Jan', d.getDateAndAbbreviatedMonthStr('05/01/2023')],
  ['5 January', d.getDateAndMonthStr(thursday)],
  ['Jan 2023', d.DateHelpersUtils.getMonthAndYear(thursday)],
  ['January 2023', d.DateHelpersUtils.getMonthAndYear(thursday, true)],
])('reads %j', (expected, text) => {
  expect(text).toBe(expected);
});

it.each([
  ['5 Jan 2023', new Date(2023, 0, 5)],
  ['05-January-2023', new Date(2023, 0, 5)],
  ['Jan 5, 2023', new Date(2023, 0, 5)],
  ['2023-01-05', new Date(Date.UTC(2023, 0, 5))],
  ['2023-01-05T10:00:00.000+0530', new Date(Date.UTC(2023, 0, 5, 4, 30))],
  [String(thursday), thursday],
  ['05/01/2023', new Date(2023, 0, 5)],
  [String(thursday.getTime()), thursday],
  // Browsers read these two: as a day in 2001, and with the month first.
  ['5 July', undefined],
  ['01/15/2023', undefined],
])('reads %j on phones and in browsers alike', (text, date) => {
  expect(d.readDate(text)).toEqual(date);
});

it('places a day-first text at local midnight', () => {
  expect(d.DateHelpersUtils.getTimeStampFromDate('05-01-2023')).toBe(new Date(2023, 0, 5).getTime());
  expect(d.DateHelpersUtils.getTimeStampFromDate('')).toBeUndefined();
});

it('counts days down to the whole one, and hours with their fraction', () => {
  const hours = (count: number) => new Date(thursday.getTime() + count * 3_600_000);
  expect([36, 24, 0, -12].map((count) => d.dateDiffInDays(thursday, hours(count)))).toEqual([1, 1, 0, -1]);
  expect(d.dateDiffInHours(hours(1.5), thursday)).toBe(1.5);
  expect(d.getSeconds(1000, 2500)).toBe(2);
  expect([1900, 2000, 2023, 2024].map(d.isLeapYear)).toEqual([false, true, false, true]);
});

afterEach(() => vi.useRealTimers());

it.each([
  ['2025-02-28', new Date(2007, 2, 1), 17],
  ['2025-03-01', new Date(2007, 2, 1), 18],
  ['2025-03-01', new Date(2024, 2, 2), 0],
  ['2025-02-28', new Date(2004, 1, 29), 20],
  ['2025-03-01', new Date(2025, 2, 2), -1],
  ['2024-12-31', new Date(2025, 0, 1), -1],
])('on %s, someone born %o is %i', (today, born, age) => {
  vi.useFakeTimers({ now: new Date(`${today}T12:00`) });
  expect(d.yearDiff(born)).toBe(age);
});

it('knows the length of the month', () => {
  vi.useFakeTimers({ now: new Date(2024, 1, 29) });
  expect(d.daysInThisMonth()).toBe(29);
});
