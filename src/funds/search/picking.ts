import { comparedFunds, watchlistCompareFunds } from '@/api/localState';
import { FundCompareModes, FundSearchModes } from '@/names/enums';

export interface ComparedFund {
  fundId: number;
  isinCode: string;
  fundName?: string;
  imageUrl?: string | null;
}

export const isSameId = (one: unknown, other: unknown) => String(one) === String(other);

/** The comparison with the picked fund last, in the place of the one that it replaces. */
export function withPicked(
  funds: readonly ComparedFund[],
  picked: ComparedFund,
  mode: FundSearchModes,
  replacedId?: string | number,
): ComparedFund[] {
  const isReplacing = mode === FundSearchModes.COMPARE_CART_MODIFY;
  return [...funds.filter(({ fundId }) => !isReplacing || !isSameId(fundId, replacedId)), picked];
}

/** Writes the comparison that the mode names; any other is kept by nobody. */
export function writeComparison(mode: FundCompareModes | undefined, funds: readonly ComparedFund[]): void {
  if (mode === FundCompareModes.CART_COMPARE) comparedFunds.write({ funds: [...funds] });
  if (mode === FundCompareModes.WATCHLIST_COMPARE) watchlistCompareFunds.write({ funds: [...funds] });
}
