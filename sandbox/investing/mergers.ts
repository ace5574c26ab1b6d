import { type Day, momentOf } from '../days';
import type { Market } from '../funds/market';
import type { Lot } from './ledger';

/** The day since which the units belong to their present fund: the day of the purchase, or of a later merger. */
export const heldSince = (market: Market, { boughtIn, day }: Lot): Day =>
  market.mergers.find(({ from }) => from.id === boughtIn)?.day ?? day;

/** Information about the merger, for units that were bought in another fund. */
export function mergerBehind(market: Market, lots: readonly Lot[]) {
  const boughtIn = lots.find((lot) => lot.boughtIn !== undefined)?.boughtIn;
  const merger = market.mergers.find(({ from }) => from.id === boughtIn);
  if (!merger) return { mergedFund: false, mergerInfo: null, formerName: null };
  const { from, into, day } = merger;
  const date = momentOf(day).getTime();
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
