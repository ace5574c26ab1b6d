import { type Day, slashDay } from '../days';
import type { Market } from './market';
import { pick, pseudoRandom } from './pseudoRandom';
import type { Fund } from './table';
import { type Returns, round, volatility } from './values';

/** Yearly rates in percent of a savings account, a fixed deposit and inflation. */
export const COMPARISON = { sb: 3, fd: 6.6, inflation: 5.4 };

/** Stamp duty in percent of a purchase. */
export const STAMP_DUTY = 0.005;

/** Return minus the average of the category, in percentage points. Null if either is too young. */
export function aheadOfCategory(market: Market, fund: Fund, period: keyof Returns): number | null {
  const own = market.returns(fund)[period];
  const average = market.averageReturns(fund.subCategory)[period];
  return own === null || average === null ? null : round(own - average);
}

/** The additional yearly return of a direct plan in percent, since no commission is paid. */
export function savedByDirectPlan(fund: Fund): number | null {
  return fund.mode === 'DIRECT' ? round(fund.expense * 1.1) : null;
}

/** The volatility of a fund and of its category, and the ratios that depend on it. */
export function risksOf(market: Market, fund: Fund) {
  const today = market.today();
  const own = market.hasValues(fund) ? volatility(market.values(fund), today) : null;
  const average = volatility(market.averageValues(fund.subCategory), today);
  const sharpe = (gain: number | null, spread: number | null) =>
    gain === null || !spread ? null : round((gain - COMPARISON.fd) / spread);
  return {
    volatility: own,
    averageVolatility: average,
    beta: own === null || !average ? null : round(own / average),
    sharpe: sharpe(market.returns(fund).year3, own),
    averageSharpe: sharpe(market.averageReturns(fund.subCategory).year3, average),
  };
}

/** Figures about the bonds in a debt fund. Null for other funds. */
export function bondsOf(fund: Fund): { credit: string; years: number; yield: number } | null {
  if (fund.kind.type !== 'Debt') return null;
  const longest = fund.subCategory === 'Liquid' ? 0.12 : 2 + fund.kind.ownSwing * 20;
  return {
    credit: pick(['AAA', 'AAA', 'AA+'], fund.portfolio, 30),
    years: round(longest * (0.8 + pseudoRandom(fund.portfolio, 31) * 0.3)),
    yield: round(fund.growth + 0.3),
  };
}

/** The time in which money doubles at this yearly growth, such as "5.3 years". */
export function doublingTime(percent: number | null): string | null {
  if (percent === null || percent <= 0) return null;
  return `${round(Math.log(2) / Math.log(1 + percent / 100), 1)} years`;
}

export function offerState({ offer }: Fund, today: Day): 'UPCOMING' | 'LIVE' | 'CLOSED' | null {
  if (!offer || today >= offer.reopen) return null;
  if (today < offer.open) return 'UPCOMING';
  return today <= offer.close ? 'LIVE' : 'CLOSED';
}

/** A new fund offer as the app shows it. Null if the fund is sold normally. */
export function offerDetails(fund: Fund, today: Day) {
  const nfoState = offerState(fund, today);
  if (!fund.offer || !nfoState) return null;
  const { open, close, allotment, reopen } = fund.offer;
  return {
    nfoState,
    openDate: slashDay(open),
    closeDate: slashDay(close),
    allotmentDate: slashDay(allotment),
    reopenDate: slashDay(reopen),
  };
}
