import type { Market } from './market';
import type { Fund } from './table';

/** Similar funds: first those of the same sub-category, each sorted by return. */
export function similarTo(market: Market, fund: Fund, count = fund.similar): Fund[] {
  const others = market.funds.filter(
    (other) =>
      other.id !== fund.id &&
      other.kind.type === fund.kind.type &&
      market.peers(other.subCategory).includes(other) &&
      !market.mergerOf(other),
  );
  const sameKind = (other: Fund) => Number(other.subCategory === fund.subCategory);
  const threeYears = (other: Fund) => market.returns(other).year3 ?? 0;
  return others.sort((a, b) => sameKind(b) - sameKind(a) || threeYears(b) - threeYears(a)).slice(0, count);
}
