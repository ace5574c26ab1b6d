import { daysIn } from '@/ui/widgets/calendarDay';

const EARLIEST_YEAR = 1921;

const isWithin = (part: string | undefined, from: number, to: number) => Number(part) >= from && Number(part) <= to;

/** True for a complete but impossible date. A date that is still being typed is not invalid. */
export function checkDateValidity(text: string | null | undefined): boolean {
  if (text?.length !== 10) return false;
  const parts = text.split(text.includes('-') ? '-' : '/');
  const [day, month, year] = parts;
  const isDate =
    parts.length === 3 &&
    isWithin(day, 1, daysIn(Number(year), Number(month))) &&
    isWithin(month, 1, 12) &&
    year?.length === 4 &&
    isWithin(year, EARLIEST_YEAR, 9999);
  return !isDate;
}
