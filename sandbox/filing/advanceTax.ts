import { type Day, day } from '../days';
import { atLeastZero, sum } from './money';

/** [month, part of the year's tax that is due by the 15th, months of interest if it is short, part that is enough] */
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

/** Interest for one month: 1% of the missing amount in full hundreds. */
const interestOf = (lacking: number): number => Math.floor(atLeastZero(lacking) / 100);

interface Year {
  financialYear: number;
  /** The tax of the year, less the tax deducted at source. */
  assessed: number;
  /** The same without gains and dividends from after a day, since no advance tax is due on these. */
  assessedUntil: (day: Day) => number;
  payments: readonly { amount: number; on: Day | null }[];
}

/**
 * Interest on missing advance tax, for a return that is filed on 31 July: for each month since April (234B), and for
 * each instalment of the year that was too small (234C).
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
    // Income from late in the year is excluded only if its tax was paid within the year.
    const base = inAdvance >= assessed ? Math.min(assessed, assessedUntil(end)) : assessed;
    const paid = paidBefore(end);
    return paid >= enough * base ? 0 : monthsLacked * interestOf(part * base - paid);
  });
  return {
    interest234B: inAdvance >= PART_THAT_IS_ENOUGH * assessed ? 0 : sum(months),
    interest234C: sum(instalments),
  };
}
