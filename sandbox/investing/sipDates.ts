import { addMonths, type Day, dayOfMonth } from '../days';

/** The second instalment comes later than so many days after the first. */
const GAP = 21;

/** This day of the month, or the month's last one, on or after a day. */
export function dayOfMonthFrom(wanted: number, from: Day): Day {
  const firstOfMonth = from - dayOfMonth(from) + 1;
  const inMonth = (months: number) => {
    const first = addMonths(firstOfMonth, months);
    return Math.min(first + wanted - 1, addMonths(first, 1) - 1);
  };
  return inMonth(0) >= from ? inMonth(0) : inMonth(1);
}

/** When the second instalment of a SIP is due that began on a day. */
export function secondInstalment(sipDate: number, begun: Day): Day {
  return dayOfMonthFrom(sipDate, begun + GAP + 1);
}
