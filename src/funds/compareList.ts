import { comparedFunds } from '@/api/localState';
import { toast } from '@/platform/toast';

const MOST = 3;

export interface ComparedFund {
  fundId: number;
  isinCode: string;
  fundName: string;
  imageUrl: string | null;
}

/** Adds a fund to the comparison, or tells why not; true unless it was refused. One without an ISIN cannot be compared. */
export function addToComparison(fund: ComparedFund, fullBackground: string): boolean {
  const funds = comparedFunds.read()?.funds ?? [];
  if (funds.some(({ fundId }) => fundId === fund.fundId)) {
    toast.show({ text: 'Fund already added for comparison', duration: 2000 });
    return false;
  }
  if (funds.length >= MOST) {
    const text = 'Cannot add more than 3 funds to compare';
    toast.show({ text, duration: 2500, backgroundColor: fullBackground });
    return false;
  }
  if (fund.isinCode) comparedFunds.write({ funds: [...funds, fund] });
  return true;
}
