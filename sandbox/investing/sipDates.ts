import { addMonths, type Day, dayOfMonth } from '../days';

/** The second instalment is due more than this many days after the first. */
const GAP = 21;

/** The next date with this day of the month, on or after a day. In short months, it is the last day. */
export function dayOfMonthFrom(wanted: number, from: Day): Day {
  const firstOfMonth = from - dayOfMonth(from) + 1;
  const inMonth = (months: number) => {
    const first = addMonths(firstOfMonth, months);
    return Math.min(first + wanted - 1, addMonths(first, 1) - 1);
  };
  return inMonth(0) >= from ? inMonth(0) : inMonth(1);
}

/** The day of the second instalment, for a SIP that started on `begun`. */
export function secondInstalment(sipDate: number, begun: Day): Day {
  return dayOfMonthFrom(sipDate, begun + GAP + 1);
}
