import { recentFunds } from '@/api/localState';

const MAX_FUNDS = 3;

interface RecentFund {
  productId?: number | null;
  fundName?: string | null;
}

/** The newest first, each fund once. */
function withRecent<T extends RecentFund>(funds: readonly T[], opened: T): T[] {
  const others = funds.filter(({ productId }) => productId !== opened.productId);
  return [opened, ...others].slice(0, MAX_FUNDS);
}

/** Adds a fund to those that the user opened last, which the search offers. */
export function rememberFund(productId: number, fundName: string): void {
  recentFunds.write({ funds: withRecent<RecentFund>(recentFunds.read()?.funds ?? [], { productId, fundName }) });
}
