import { recentFunds } from '@/api/localState';

const KEPT = 3;

interface RecentFund {
  productId?: number | null;
  fundName?: string | null;
}

/** The newest first, each fund once. */
function withRecent<T extends RecentFund>(funds: readonly T[], opened: T): T[] {
  const others = funds.filter(({ productId }) => productId !== opened.productId);
  return [opened, ...others].slice(0, KEPT);
}

/** Keeps the last funds that were opened, for whoever comes back to the search. */
export function rememberFund(productId: number, fundName: string): void {
  recentFunds.write({ funds: withRecent<RecentFund>(recentFunds.read()?.funds ?? [], { productId, fundName }) });
}
