import { day } from '../days';

const FIRST_YEAR = 2001;
/** Cost inflation index of the financial years from 2001-02 on, as published by the tax office. */
const INDEX = [
  ...[100, 105, 109, 113, 117, 122, 129, 137, 148, 167],
  ...[184, 200, 220, 240, 254, 264, 272, 280, 289, 301],
  ...[317, 331],
];

/** The index of a day's financial year. Earlier days use the index of the first year. */
function indexOn(date: number): number {
  const yearsBegun = INDEX.findLastIndex((_, years) => date >= day(FIRST_YEAR + years, 4, 1));
  return INDEX[Math.max(0, yearsBegun)] as number;
}

/** A cost, adjusted for the inflation until the sale. */
export const indexedCost = (cost: number, bought: number, sold: number): number =>
  (cost * indexOn(sold)) / indexOn(bought);
