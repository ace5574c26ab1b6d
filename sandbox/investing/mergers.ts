import { type Day, momentOf } from '../days';
import type { Market } from '../funds/market';
import type { Lot } from './ledger';

/** Since when these units are of the fund that they count for: another one's may have become them later than they were bought. */
export const heldSince = (market: Market, { boughtIn, day }: Lot): Day =>
  market.mergers.find(({ from }) => from.id === boughtIn)?.day ?? day;

/** What is told about units that were bought in a fund which has since been merged into this one. */
export function mergerBehind(market: Market, lots: readonly Lot[]) {
  const boughtIn = lots.find((lot) => lot.boughtIn !== undefined)?.boughtIn;
  const merger = market.mergers.find(({ from }) => from.id === boughtIn);
  if (!merger) return { mergedFund: false, mergerInfo: null, formerName: null };
  const { from, into, day } = merger;
  const date = momentOf(day).toISOString();
  return {
    mergedFund: true,
    mergerInfo: {
      fundName: into.name,
      switchOutAmc: from.house.name,
      switchInAmc: into.house.name,
      switchOutAmcImg: from.house.logo,
      switchInAmcImg: into.house.logo,
      switchOutNav: market.valueOn(from, day),
      switchInNav: market.valueOn(into, day),
      switchOutDate: date,
      switchInDate: date,
    },
    formerName: from.name,
  };
}
