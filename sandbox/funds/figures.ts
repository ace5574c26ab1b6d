import { type Day, slashDay } from '../days';
import { chance, pick } from './chance';
import type { Market } from './market';
import type { Fund } from './table';
import { type Returns, round, unrest } from './values';

/** A savings account, a fixed deposit and rising prices, in percent a year. */
export const COMPARISON = { sb: 3, fd: 6.6, inflation: 5.4 };

/** Percent of a purchase that goes to the state. */
export const STAMP_DUTY = 0.005;

/** Percentage points ahead of the category; null where either is too young. */
export function ahead(market: Market, fund: Fund, period: keyof Returns): number | null {
  const own = market.returns(fund)[period];
  const average = market.averageReturns(fund.subCategory)[period];
  return own === null || average === null ? null : round(own - average);
}

/** Percent a year that a direct plan brings more than the regular one, because no commission is paid. */
export function savedByDirectPlan(fund: Fund): number | null {
  return fund.mode === 'DIRECT' ? round(fund.expense * 1.1) : null;
}

/** How restless a fund and its category are, and the measures that follow from it. */
export function risksOf(market: Market, fund: Fund) {
  const today = market.today();
  const own = market.hasValues(fund) ? unrest(market.values(fund), today) : null;
  const average = unrest(market.averageValues(fund.subCategory), today);
  const sharpe = (gain: number | null, spread: number | null) =>
    gain === null || !spread ? null : round((gain - COMPARISON.fd) / spread);
  return {
    unrest: own,
    averageUnrest: average,
    beta: own === null || !average ? null : round(own / average),
    sharpe: sharpe(market.returns(fund).year3, own),
    averageSharpe: sharpe(market.averageReturns(fund.subCategory).year3, average),
  };
}

/** What is known of the bonds in a debt fund; null for any other. */
export function bondsOf(fund: Fund): { credit: string; years: number; yield: number } | null {
  if (fund.kind.type !== 'Debt') return null;
  const longest = fund.subCategory === 'Liquid' ? 0.12 : 2 + fund.kind.own * 20;
  return {
    credit: pick(['AAA', 'AAA', 'AA+'], fund.portfolio, 30),
    years: round(longest * (0.8 + chance(fund.portfolio, 31) * 0.3)),
    yield: round(fund.growth + 0.3),
  };
}

/** "5.3 years" for money that grows by so many percent a year. */
export function doublingTime(percent: number | null): string | null {
  if (percent === null || percent <= 0) return null;
  return `${round(Math.log(2) / Math.log(1 + percent / 100), 1)} years`;
}

export function offerState({ offer }: Fund, today: Day): 'UPCOMING' | 'LIVE' | 'CLOSED' | null {
  if (!offer || today >= offer.reopen) return null;
  if (today < offer.open) return 'UPCOMING';
  return today <= offer.close ? 'LIVE' : 'CLOSED';
}

/** An offer as the app shows it; null when the fund is on offer like any other. */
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
