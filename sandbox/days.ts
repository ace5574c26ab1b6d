/** A calendar day, counted from 1 January 1970: days can be compared, counted and stepped without time zones. */
export type Day = number;

const DAY = 86_400_000;

/** The calendar day of a moment in local time. */
export function dayOf(date: Date): Day {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY;
}

export function day(year: number, month: number, dayOfMonth: number): Day {
  return Date.UTC(year, month - 1, dayOfMonth) / DAY;
}

export function midnight(of: Day): Date {
  const date = new Date(of * DAY);
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
}

/** How responses write a day: as noon UTC, which is the same date in nearly all time zones. */
export const momentOf = (of: Day): Date => new Date((of + 0.5) * DAY);

/** "2026-04-05" */
export function isoDay(of: Day): string {
  return new Date(of * DAY).toISOString().slice(0, 10);
}

/** "05/04/2026" */
export function slashDay(of: Day): string {
  return isoDay(of).split('-').reverse().join('/');
}

/** Reads "2026-04-05"; null for any other text. */
export function parseIsoDay(text: string): Day | null {
  const time = /^\d{4}-\d{2}-\d{2}$/.test(text) ? Date.parse(`${text}T00:00:00Z`) : Number.NaN;
  return Number.isNaN(time) ? null : time / DAY;
}

export function dayOfMonth(of: Day): number {
  return new Date(of * DAY).getUTCDate();
}

/** The same day of another month; the last one where the month is too short. */
export function addMonths(to: Day, months: number): Day {
  const date = new Date(to * DAY);
  const first = Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + months, 1);
  const next = Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + months + 1, 1);
  return first / DAY + Math.min(date.getUTCDate(), (next - first) / DAY) - 1;
}

/** Number of the trading day on which a day falls; a weekend counts as the Friday before it. */
export function tradingIndex(of: Day): number {
  const sinceMonday = of + 3;
  return Math.floor(sinceMonday / 7) * 5 + Math.min(sinceMonday % 7, 4);
}

export function tradingDay(index: number): Day {
  return Math.floor(index / 5) * 7 + (index % 5) - 3;
}

/** The first trading day on or after a day. */
export function nextTradingDay(from: Day): Day {
  const friday = tradingDay(tradingIndex(from));
  return friday === from ? from : tradingDay(tradingIndex(from) + 1);
}
