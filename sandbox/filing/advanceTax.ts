import { type Day, day } from '../days';
import { atLeastZero, sum } from './money';

/** [month, part of the year's tax that is due by its 15th, months that a lack costs, part that is enough] */
const INSTALMENTS = [
  [6, 0.15, 3, 0.12],
  [9, 0.45, 3, 0.36],
  [12, 0.75, 3, 0.75],
  [15, 1, 1, 1],
] as const;

/** Months from April to the last day for returns, 31 July. */
const MONTHS_UNTIL_RETURN = [4, 5, 6, 7];

const SMALLEST_ADVANCE_TAX = 10_000;
const PART_THAT_IS_ENOUGH = 0.9;

/** One per cent, of full hundreds. */
const interestOf = (lacking: number): number => Math.floor(atLeastZero(lacking) / 100);

interface Year {
  financialYear: number;
  /** The year's tax without what was deducted at source. */
  assessed: number;
  /** The same by the gains and dividends that had come in until a day: nobody pays in advance on later ones. */
  assessedUntil: (day: Day) => number;
  payments: readonly { amount: number; on: Day | null }[];
}

/**
 * Interest on tax that should have been paid in advance, for a return of 31 July: for every month since April (234B),
 * and for what each instalment of the year lacked (234C).
 */
export function interestOn({ financialYear, assessed, assessedUntil, payments }: Year) {
  if (assessed < SMALLEST_ADVANCE_TAX) return { interest234B: 0, interest234C: 0 };
  const paidBefore = (end: Day) => sum(payments.map(({ amount, on }) => (on !== null && on < end ? amount : 0)));
  const inAdvance = paidBefore(day(financialYear + 1, 4, 1));
  const months = MONTHS_UNTIL_RETURN.map((month) =>
    interestOf(assessed - paidBefore(day(financialYear + 1, month, 1))),
  );
  const instalments = INSTALMENTS.map(([month, part, monthsLacked, enough]) => {
    const end = day(financialYear, month, 16);
    // What came late in the year is excused only where its tax was paid within the year.
    const base = inAdvance >= assessed ? Math.min(assessed, assessedUntil(end)) : assessed;
    const paid = paidBefore(end);
    return paid >= enough * base ? 0 : monthsLacked * interestOf(part * base - paid);
  });
  return {
    interest234B: inAdvance >= PART_THAT_IS_ENOUGH * assessed ? 0 : sum(months),
    interest234C: sum(instalments),
  };
}
