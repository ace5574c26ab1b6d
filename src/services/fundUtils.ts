import { ORDER_BY } from '@/names/enums';
import { InvestmentType, UseCase } from '@/names/schemaEnums';
import { order } from './sorting';
import { valueAt } from './valueAt';

type Percent = number | null | undefined;

/** Returns in percent, as fund and pack records carry them. A return of 0 means that there is none. */
export interface FundReturns {
  return5yr?: Percent;
  return3yr?: Percent;
  return1yr?: Percent;
  return6m?: Percent;
}

/** The same in the records of the search index. */
export interface SearchReturns {
  return5Y?: Percent;
  return3Y?: Percent;
  return1Y?: Percent;
}

type LabelledReturn = [label: string, value: string];

function firstReturn(...candidates: [label: string, value: Percent][]): LabelledReturn | undefined {
  const found = candidates.find(([, value]) => value);
  return found && [found[0], String(found[1])];
}

export function isSIP(type: string | null | undefined): boolean {
  return type === InvestmentType.SIP_MF || type === InvestmentType.PRIME_SIP_MF;
}

/** The headline return of a pack: of the longest period that has one. */
export function getPackReturns(returns: FundReturns | null | undefined): LabelledReturn {
  return (
    firstReturn(
      ['5 yr return', returns?.return5yr],
      ['3 yr return', returns?.return3yr],
      ['1 yr return', returns?.return1yr],
      ['6 mth return', returns?.return6m],
    ) ?? ['5 yr return', 'N/A']
  );
}

/** Like `getPackReturns`, but never with the return of half a year. */
export function getFundReturns(returns: FundReturns | null | undefined): LabelledReturn {
  return getPackReturns({ ...returns, return6m: undefined });
}

/** Period and return for a share text; empty without a return. */
export function getReturnsCagr(returns: FundReturns | null | undefined): LabelledReturn | [] {
  return (
    firstReturn(['5 years', returns?.return5yr], ['3 years', returns?.return3yr], ['1 year', returns?.return1yr]) ?? []
  );
}

export function getReturnsCagr2(returns: SearchReturns | null | undefined): LabelledReturn | [] {
  return getReturnsCagr({
    return5yr: returns?.return5Y,
    return3yr: returns?.return3Y,
    return1yr: returns?.return1Y,
  });
}

/** A sorted copy. Funds without a value count as the smallest. */
export function sortFunds<T>(funds: readonly T[], path: string, direction: ORDER_BY): T[] {
  const key = (fund: T) => Number(valueAt(fund, path) || Number.NEGATIVE_INFINITY);
  const sign = direction === ORDER_BY.ascending ? 1 : -1;
  return [...funds].sort((one, other) => sign * order(key(one), key(other)));
}

export function getProductCategory(fund: { isNfo?: boolean | null }): 'NFO' | 'NORMAL_FUND' {
  return fund.isNfo ? 'NFO' : 'NORMAL_FUND';
}

const SIP_DAYS = [5, 10, 20];

export interface KindOfFund {
  purchaseMode?: string | null;
  category?: string | null;
  subCategory?: string | null;
}

/** "Direct", "Equity", "Large Cap": as a fund's page names its kind. */
export function kindOfFund({ purchaseMode, category, subCategory }: KindOfFund): string[] {
  const plan = purchaseMode && (purchaseMode === UseCase.DIRECT ? 'Direct' : 'Regular');
  return [...new Set([plan, category, subCategory])].filter((word): word is string => Boolean(word));
}

export const FundUtils = {
  /** The days of the month on which every fund of a purchase takes an instalment. The server may send them as text. */
  getAllowedSipDates(daysOfFunds?: readonly (readonly number[])[] | null): number[] {
    return SIP_DAYS.filter((day) => (daysOfFunds ?? []).every((allowed) => allowed.map(Number).includes(day)));
  },
};
