import type { DividendFrequency } from '@/names/schemaEnums';
import { addMonths, type Day, nextTradingDay } from '../days';
import type { Market } from './market';
import type { Fund } from './table';
import { round } from './values';

export interface Dividend {
  readonly day: Day;
  /** Rupees per unit. */
  readonly amount: number;
}

const TIMES_A_YEAR: Record<DividendFrequency, number> = {
  NONE: 0,
  DAILY: 261,
  WEEKLY: 52,
  SEMI_MONTHLY: 24,
  MONTHLY: 12,
  QUARTERLY: 4,
  SEMI_ANNUALLY: 2,
  ANNUALLY: 1,
};

function paymentDays(frequency: DividendFrequency, launch: Day, until: Day): Day[] {
  const days: Day[] = [];
  const times = TIMES_A_YEAR[frequency];
  const next = (count: number): Day => {
    if (times > 52) return nextTradingDay((days.at(-1) ?? launch) + 1);
    if (times > 12) return nextTradingDay(launch + Math.round((count * 365.25) / times));
    return nextTradingDay(addMonths(launch, (count * 12) / times));
  };
  for (let count = 1, day = next(1); times > 0 && day <= until; day = next(++count)) days.push(day);
  return days;
}

/** Rounded to paise, so that units times dividend give the paid amount. Very small dividends keep four decimals. */
const declared = (amount: number): number => round(amount, amount < 0.05 ? 4 : 2);

/** All dividends of a fund, oldest first. */
export function dividendsOf(market: Market, fund: Fund): Dividend[] {
  const share = fund.payout / 100 / TIMES_A_YEAR[fund.dividends];
  return paymentDays(fund.dividends, fund.launch, market.today()).map((day) => ({
    day,
    amount: declared(market.valueOn(fund, day) * share),
  }));
}

/** The dividends per unit since a day. */
export function paidSince(dividends: readonly Dividend[], from: Day): number {
  return round(
    dividends.reduce((sum, { day, amount }) => (day > from ? sum + amount : sum), 0),
    4,
  );
}
