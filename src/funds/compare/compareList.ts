import { useGetFundsToCompareQuery } from '@/api/documents/localState.generated';
import { comparedFunds } from '@/api/localState';
import { toast } from '@/platform/toast';

export const MAX_COMPARED = 3;

export interface ComparedFund {
  fundId?: number | null;
  isinCode?: string | null;
  fundName?: string | null;
  /** Path on the asset host. */
  imageUrl?: string | null;
}

export const CART_IS_FULL = 'Cannot add more than 3 funds to compare';

export const isSameId = (one: unknown, other: unknown) => String(one) === String(other);

/** Adds the picked fund at the end, and removes the fund that it replaces, if there is one. */
export const withPicked = (funds: readonly ComparedFund[], picked: ComparedFund, replacedId?: string | number) => [
  ...funds.filter(({ fundId }) => !isSameId(fundId, replacedId)),
  picked,
];

export const readCart = (): readonly ComparedFund[] => comparedFunds.read()?.funds ?? [];
export const writeCart = (funds: readonly ComparedFund[]): void => comparedFunds.write({ funds: [...funds] });

/** The funds in the comparison cart. The component renders again when the cart changes. */
export function useComparedFunds() {
  return useGetFundsToCompareQuery().data?.comparedFunds?.funds ?? [];
}

/** Adds a fund to the cart. If it cannot be added, returns false and shows why. Funds without an ISIN are ignored. */
export function addToComparison(fund: ComparedFund, fullBackground: string): boolean {
  const funds = readCart();
  if (funds.some(({ fundId }) => fundId === fund.fundId)) {
    toast.show({ text: 'Fund already added for comparison', duration: 2000 });
    return false;
  }
  if (funds.length >= MAX_COMPARED) {
    toast.show({ text: CART_IS_FULL, duration: 2500, backgroundColor: fullBackground });
    return false;
  }
  if (fund.isinCode) writeCart([...funds, fund]);
  return true;
}

export function removeFromComparison(fundId: number): void {
  writeCart(readCart().filter((fund) => fund.fundId !== fundId));
}

export const emptyComparison = () => writeCart([]);
