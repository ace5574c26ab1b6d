import { useGetFundsToCompareQuery } from '@/api/documents/localState.generated';
import { comparedFunds, watchlistCompareFunds } from '@/api/localState';
import { FundCompareModes } from '@/names/enums';
import { toast } from '@/platform/toast';

export const MOST_COMPARED = 3;

export interface ComparedFund {
  fundId?: number | null;
  isinCode?: string | null;
  fundName?: string | null;
  /** Below the asset host. */
  imageUrl?: string | null;
}

export const FULL = 'Cannot add more than 3 funds to compare';

export const isSameId = (one: unknown, other: unknown) => String(one) === String(other);

/** The funds with the picked one last, in the place of the one that it replaces, if it does. */
export const withPicked = (funds: readonly ComparedFund[], picked: ComparedFund, replacedId?: string | number) => [
  ...funds.filter(({ fundId }) => !isSameId(fundId, replacedId)),
  picked,
];

/** The comparison that the mode names, as it is now; nothing for any other. */
export function readComparison(mode: FundCompareModes | undefined): readonly ComparedFund[] | undefined {
  if (mode === FundCompareModes.CART_COMPARE) return comparedFunds.read()?.funds ?? [];
  if (mode === FundCompareModes.WATCHLIST_COMPARE) return watchlistCompareFunds.read()?.funds ?? [];
  return undefined;
}

/** Writes the comparison that the mode names; any other is kept by nobody. */
export function writeComparison(mode: FundCompareModes | undefined, funds: readonly ComparedFund[]): void {
  if (mode === FundCompareModes.CART_COMPARE) comparedFunds.write({ funds: [...funds] });
  if (mode === FundCompareModes.WATCHLIST_COMPARE) watchlistCompareFunds.write({ funds: [...funds] });
}

/** The funds that are being collected for a comparison; every reader follows a change at once. */
export function useComparedFunds() {
  return useGetFundsToCompareQuery().data?.comparedFunds?.funds ?? [];
}

/** Adds a fund, or tells why not: true unless it was refused. One without an ISIN cannot be compared. */
export function addToComparison(fund: ComparedFund, fullBackground: string): boolean {
  const funds = comparedFunds.read()?.funds ?? [];
  if (funds.some(({ fundId }) => fundId === fund.fundId)) {
    toast.show({ text: 'Fund already added for comparison', duration: 2000 });
    return false;
  }
  if (funds.length >= MOST_COMPARED) {
    toast.show({ text: FULL, duration: 2500, backgroundColor: fullBackground });
    return false;
  }
  if (fund.isinCode) comparedFunds.write({ funds: [...funds, fund] });
  return true;
}

export function removeFromComparison(fundId: number): void {
  comparedFunds.write({ funds: (comparedFunds.read()?.funds ?? []).filter((fund) => fund.fundId !== fundId) });
}

export const emptyComparison = () => comparedFunds.write({ funds: [] });
