import { days, months } from '@/names/options';

/** Milliseconds, a date, or a text that `readDate` reads. Dates are shown and compared in the device's time zone. */
export type DateValue = number | string | Date | null | undefined;

const DAY = 86_400_000;
const HOUR = 3_600_000;

export const MONTH_TEXT_MAP: Readonly<Record<number, string>> = {
  1: 'January',
  2: 'February',
  3: 'March',
  4: 'April',
  5: 'May',
  6: 'June',
  7: 'July',
  8: 'August',
  9: 'September',
  10: 'October',
  11: 'November',
  12: 'December',
};

export const DAYS_TEXT_MAP: Readonly<Record<number, string>> = {
  0: 'Sunday',
  1: 'Monday',
  2: 'Tuesday',
  3: 'Wednesday',
  4: 'Thursday',
  5: 'Friday',
  6: 'Saturday',
};

/** "5 Jan 2023", "05-January-2023", "05-01-2023" or "05/01/2023"; "Jan 5, 2023". */
const DAY_FIRST = /^(?<day>\d{1,2})[ /-](?<month>\d{1,2}|[a-z]{3})[a-z]*[ ,/-]+(?<year>\d{4})$/i;
const MONTH_FIRST = /^(?<month>[a-z]{3})[a-z]* (?<day>\d{1,2}),? (?<year>\d{4})$/i;

/** Of all other texts, phones parse only the ISO format and that of `Date.toString()`. */
const READ_EVERYWHERE = /^(\d{4}(-|$)|(Sun|Mon|Tue|Wed|Thu|Fri|Sat),? )/;

function textDate(text: string): Date {
  const { day, month = '', year } = (DAY_FIRST.exec(text) ?? MONTH_FIRST.exec(text))?.groups ?? {};
  // The month is "jan" or "01".
  const index = months.findIndex((name, at) => name.toLowerCase() === month.toLowerCase() || at + 1 === Number(month));
  if (index >= 0) return new Date(Number(year), index, Number(day));
  // Milliseconds since 1970.
  if (/^\d{12,}$/.test(text)) return new Date(Number(text));
  return new Date(READ_EVERYWHERE.test(text) ? text : Number.NaN);
}

/**
 * Parses every date that comes from outside the app. Never use `new Date(text)` for that: browsers parse more formats
 * than phones do, so a date could show in a browser and be missing on a phone. Undefined for an absent date, 0 and a
 * text that is no date.
 */
export function readDate(value: DateValue): Date | undefined {
  if (!value) return undefined;
  const date = typeof value === 'string' ? textDate(value.trim()) : new Date(value);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** In milliseconds; NaN without a date. */
export const readTime = (value: DateValue): number => readDate(value)?.getTime() ?? Number.NaN;

const twoDigits = (value: number) => String(value).padStart(2, '0');

const monthName = (date: Date, full: boolean) => (full ? MONTH_TEXT_MAP[date.getMonth() + 1] : months[date.getMonth()]);

/** "5 Jan 2023"; "--" without a date. */
export function getFormattedDate(value: DateValue, fullMonth = false, padDay = false): string {
  const date = readDate(value);
  if (!date) return '--';
  const day = padDay ? twoDigits(date.getDate()) : date.getDate();
  return `${day} ${monthName(date, fullMonth)} ${date.getFullYear()}`;
}

/** "2023-01-05", the form in which the server takes dates. */
export function getReadableDate(value: DateValue): string {
  const date = readDate(value);
  return date ? `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}` : '';
}

/** "3:07pm" */
export function formatAMPM(value: DateValue): string {
  const date = readDate(value);
  if (!date) return '';
  const hours = date.getHours();
  return `${hours % 12 || 12}:${twoDigits(date.getMinutes())}${hours < 12 ? 'am' : 'pm'}`;
}

/** "5 Jan" */
export function getDateAndAbbreviatedMonthStr(value: DateValue): string {
  const date = readDate(value);
  return date ? `${date.getDate()} ${monthName(date, false)}` : '--';
}

/** "5 January" */
export function getDateAndMonthStr(value: DateValue): string {
  const date = readDate(value);
  return date ? `${date.getDate()} ${monthName(date, true)}` : '--';
}

/** "Thu, 5 Jan, 3:07pm" */
export function getReadableDate02(value: DateValue): string {
  const date = readDate(value);
  return date ? `${days[date.getDay()]}, ${getDateAndAbbreviatedMonthStr(date)}, ${formatAMPM(date)}` : '--';
}

/** "05 Jan 2023"; "--" without a date. */
export const getFormattedSipDate = (value: DateValue): string => getFormattedDate(value, false, true);

/** "05 Jan 2023"; "-" without a date. */
export const getFormattedNfoDate = (value: DateValue): string => (value ? getFormattedSipDate(value) : '-');

/** As `readDate`, but an invalid `Date` without a date. */
export const processDate = (value: DateValue): Date => new Date(readTime(value));

export const DateHelpersUtils = {
  getTimeStampFromDate: (value: DateValue): number | undefined => readDate(value)?.getTime(),

  /** "Jan 2023" */
  getMonthAndYear(value: DateValue, fullMonth = false): string {
    const date = readDate(value);
    return date ? `${monthName(date, fullMonth)} ${date.getFullYear()}` : '--';
  },
};

/** Whole days from one moment to another, rounded down: half a day back counts as -1. */
export function dateDiffInDays(from: Date, to: Date): number {
  return Math.floor((to.getTime() - from.getTime()) / DAY);
}

export function dateDiffInHours(one: Date, other: Date): number {
  return Math.abs(other.getTime() - one.getTime()) / HOUR;
}

/** Kept, although nothing calls it today. */
export function daysInThisMonth(): number {
  const today = new Date();
  return new Date(today.getFullYear(), today.getMonth() + 1, 0).getDate();
}

export function getSeconds(time: number, end = Date.now()): number {
  return Math.round((end - time) / 1000);
}

/** Kept, although nothing calls it today. */
export function isLeapYear(year: number): boolean {
  return year % 400 === 0 || (year % 4 === 0 && year % 100 !== 0);
}

/** An age in whole years, by the calendar; -1 for a date within the coming year. */
export function yearDiff(value: number | string | Date): number {
  const born = processDate(value);
  const today = new Date();
  const birthdayAhead =
    today.getMonth() < born.getMonth() || (today.getMonth() === born.getMonth() && today.getDate() < born.getDate());
  return today.getFullYear() - born.getFullYear() - (birthdayAhead ? 1 : 0);
}
