/** Typing a date as DD-MM-YYYY; the field adds the dashes. */

const COMPLETE = 10;

/** "2020-11-04" as "04-11-2020"; an empty text for anything else. */
export function shownDate(date: string): string {
  const [year = '', month = '', day = '', ...more] = date.split('-');
  const fits = year.length === 4 && Number.parseInt(month, 10) <= 12 && Number.parseInt(day, 10) <= 31;
  return fits && more.length === 0 ? `${day}-${month}-${year}` : '';
}

/** The text after a key press; unchanged if the key is not allowed there. */
export function typedDate(before: string, next: string): string {
  if (next.length < before.length) return next;
  // The user has edited the middle of the text.
  if (!next.startsWith(before)) return /^[\d-]*$/.test(next) ? next : before;
  const key = next.at(-1) ?? '';
  if (!/[\d-]/.test(key) || next.endsWith('--')) return before;
  if (key === '-') {
    const parts = next.split('-');
    return parts.map((part, position) => (position === parts.length - 2 ? part.padStart(2, '0') : part)).join('-');
  }
  return /^\d\d(-\d\d)?$/.test(next) ? `${next}-` : next;
}

export const isComplete = (shown: string) => shown.length === COMPLETE;

/** A complete text as "2020-11-04"; undefined for a day that the calendar does not have. */
export function dateOf(shown: string): string | undefined {
  const match = /^(\d{2})-(\d{2})-(\d{4})$/.exec(shown);
  if (!match) return undefined;
  const [, day, month, year] = match;
  const date = `${year}-${month}-${day}`;
  const parsed = new Date(`${date}T00:00:00Z`);
  return !Number.isNaN(parsed.getTime()) && parsed.toISOString().startsWith(date) ? date : undefined;
}
