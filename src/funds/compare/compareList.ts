import { useGetFundsToCompareQuery } from '@/api/documents/localState.generated';
import { comparedFunds } from '@/api/localState';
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

export const readCart = (): readonly ComparedFund[] => comparedFunds.read()?.funds ?? [];
export const writeCart = (funds: readonly ComparedFund[]): void => comparedFunds.write({ funds: [...funds] });

/** The funds that are being collected for a comparison; every reader follows a change at once. */
export function useComparedFunds() {
  return useGetFundsToCompareQuery().data?.comparedFunds?.funds ?? [];
}

/** Adds a fund, or tells why not: true unless it was refused. One without an ISIN cannot be compared. */
export function addToComparison(fund: ComparedFund, fullBackground: string): boolean {
  const funds = readCart();
  if (funds.some(({ fundId }) => fundId === fund.fundId)) {
    toast.show({ text: 'Fund already added for comparison', duration: 2000 });
    return false;
  }
  if (funds.length >= MOST_COMPARED) {
    toast.show({ text: FULL, duration: 2500, backgroundColor: fullBackground });
    return false;
  }
  if (fund.isinCode) writeCart([...funds, fund]);
  return true;
}

export function removeFromComparison(fundId: number): void {
  writeCart(readCart().filter((fund) => fund.fundId !== fundId));
}

export const emptyComparison = () => writeCart([]);
