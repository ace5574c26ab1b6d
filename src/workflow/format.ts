import { groupIndian } from '@/services/numbers';
import { countAdded, READERS, withDashes } from '@/services/typedText';

const signs = /[,₹\s]/g;

/** An amount as it is stored: digits with at most two decimals. A text that is no amount stays unchanged. */
export function plainAmount(text: string): string {
  const cleaned = text.replace(signs, '');
  const parts = /^(-?\d+)(\.\d{0,2})?\d*$/.exec(cleaned);
  if (!parts) return text;
  const [, whole = '', decimals = ''] = parts;
  return whole.replace(/^(-?)0+(?=\d)/, '$1') + decimals;
}

/** The number in an amount. The server sends amounts as texts, which may contain commas. */
export function asAmount(value: unknown): number {
  const amount = Number(String(value ?? '').replaceAll(',', ''));
  return Number.isFinite(amount) ? amount : 0;
}

/** An amount as it is shown: "₹ 12,48,360", "- ₹ 500". A text that is no amount stays unchanged. */
export function withRupeeSign(text: string): string {
  const parts = /^(-?)(\d+)(\.\d*)?$/.exec(plainAmount(text));
  if (!parts) return text;
  const [, sign = '', digits = '', decimals = ''] = parts;
  return `${sign && '- '}₹ ${groupIndian(digits)}${decimals}`;
}

const withSlashes = (text: string) => withDashes(text).replaceAll('-', '/');

/** Formats a date while the user types it: "1/8/2022" becomes "01/08/2022". Deleted and corrected digits stay so. */
export function typeDate(previous: string, next: string): string {
  const added = countAdded(previous, next);
  if (added === 0) return next;
  // The user corrects a digit in the middle. Nothing is completed, since the day or month may lack a digit for now.
  if (added === 1 && !next.startsWith(previous)) {
    const corrected = withSlashes(next);
    return /^[\d/]{1,10}$/.test(corrected) ? corrected : previous;
  }
  let date = '';
  for (const sign of READERS.date(next).replaceAll('-', '/')) {
    const part = date.slice(date.lastIndexOf('/') + 1);
    const isYear = date.length >= 6;
    if (sign === '/') {
      if (part && !isYear) date = `${date.slice(0, date.length - part.length)}${part.padStart(2, '0')}/`;
    } else if (/\d/.test(sign)) {
      date += part.length === 2 && !isYear ? `/${sign}` : sign;
    }
  }
  return date.length === 2 || date.length === 5 ? `${date}/` : date.slice(0, 10);
}

/**
 * Completes a date when the user has finished typing: "4/3/2022" gets its zeros, "0403/2022" its slash, and "14/03/23",
 * as banks print it, its century. Dates in a return are never in the future, so "14/03/93" is in 1993. "14/03/20"
 * stays, since the user may have stopped in the middle of the year.
 */
export function wholeDate(text: string): string {
  const [, day = '', month = '', year = ''] = /^(\d{1,2})\/(\d{1,2})\/(\d{2}|\d{4})$/.exec(withSlashes(text)) ?? [];
  if (!year || year === '19' || year === '20') return text;
  const century = year.length === 4 ? '' : Number(year) > new Date().getFullYear() % 100 ? '19' : '20';
  return `${day.padStart(2, '0')}/${month.padStart(2, '0')}/${century}${year}`;
}

/** A stored date as day/month/year, without its time. Any other text stays unchanged. */
export function showDate(text: string): string {
  const parts = /^(\d{4})-(\d{2})-(\d{2})(?:[T ]\d\d:.*)?$/.exec(text);
  return parts ? `${parts[3]}/${parts[2]}/${parts[1]}` : text;
}

/**
 * A value for comparisons, since the server may write it in its own way: "5000.50" as "5000.5", "01/08/2022" as
 * "2022-08-01". Whole numbers stay as they are: they may be codes such as "0012", or too long for a `Number`.
 */
export function comparable(value: unknown): string {
  const text = showDate(String(value ?? '').trim());
  return /^-?\d+\.\d*$/.test(text) ? String(Number(text)) : text;
}

/** "SELF_OCCUPIED" and "SelfOccupied" as "Self occupied". */
export function inWords(name: string): string {
  const words = name
    .replace(/_/g, ' ')
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .trim();
  return words.charAt(0).toUpperCase() + words.slice(1);
}
