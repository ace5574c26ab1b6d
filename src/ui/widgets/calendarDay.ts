/** Dates as texts, "YYYY-MM-DD". They never become a `Date`, which would change the day in some time zones. */

export interface DayParts {
  year: number;
  /** From 1. */
  month: number;
  day: number;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

export const dayText = ({ year, month, day }: DayParts): string =>
  `${String(year).padStart(4, '0')}-${twoDigits(month)}-${twoDigits(day)}`;

export function dayParts(text: string): DayParts {
  const [year = 0, month = 1, day = 1] = text.split('-').map(Number);
  return { year, month, day };
}

const isLeap = (year: number) => (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;

export function daysIn(year: number, month: number): number {
  if (month === 2) return isLeap(year) ? 29 : 28;
  return [4, 6, 9, 11].includes(month) ? 30 : 31;
}

/**
 * The date with another day, month or year. A day that the new month does not have becomes its last day, and a date out
 * of bounds becomes `min` or `max`.
 */
export function changeDay(text: string, change: Partial<DayParts>, min: string, max: string): string {
  const next = { ...dayParts(text), ...change };
  const changed = dayText({ ...next, day: Math.min(next.day, daysIn(next.year, next.month)) });
  return changed < min ? min : changed > max ? max : changed;
}
