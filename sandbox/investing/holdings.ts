import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import type { Book, Sip } from './book';
import { type Ledger, type Lot, type Sale, unitsIn } from './ledger';

/** The unsold units of one fund in one folio. */
export interface Holding {
  readonly fund: Fund;
  readonly folio: string;
  /** Oldest first. */
  readonly lots: readonly Lot[];
  /** Its past sales. */
  readonly sales: readonly Sale[];
}

const oldestFirst = (lots: readonly Lot[]) => {
  const isSorted = lots.every((lot, index) => index === 0 || lots[index - 1]!.day <= lot.day);
  return isSorted ? lots : [...lots].sort((a, b) => a.day - b.day);
};

const salesIn = (ledger: Ledger, fund: Fund, folio: string) =>
  ledger.sales.filter((sale) => sale.fundId === fund.id && sale.folio === folio);

export function holdingIn(ledger: Ledger, fund: Fund, folio: string): Holding {
  return { fund, folio, lots: oldestFirst(ledger.lots(fund.id, folio)), sales: salesIn(ledger, fund, folio) };
}

/** The part of a holding that a SIP has bought. */
export function holdingOfSip(book: Book, sip: Sip, fund: Fund): Holding {
  const bought = new Set(book.instalmentsOf(sip).map(({ item }) => item.id));
  const sales = salesIn(book.ledger, fund, sip.folio).map((sale) => {
    const parts = sale.parts.filter(({ source }) => bought.has(source));
    const part = unitsIn(parts) / unitsIn(sale.parts);
    return { ...sale, parts, worth: round(sale.worth * part), exitLoad: round(sale.exitLoad * part) };
  });
  return { fund, folio: sip.folio, lots: book.lotsOf(sip), sales };
}

/** The holdings of a ledger, in the order of their first purchase. */
export function holdingsOf(ledger: Ledger, market: Market): Holding[] {
  return ledger
    .places()
    .flatMap((place) => {
      const lots = oldestFirst(place);
      const { fundId, folio } = lots[0]!;
      const fund = market.fund(fundId);
      return fund ? [{ fund, folio, lots, sales: salesIn(ledger, fund, folio) }] : [];
    })
    .sort((a, b) => a.lots[0]!.day - b.lots[0]!.day);
}

/** Holdings whose units were all sold. They have no lots. */
export function formerHoldingsOf(ledger: Ledger, market: Market): Holding[] {
  const places = new Map(ledger.sales.map(({ fundId, folio }) => [`${fundId} ${folio}`, { fundId, folio }]));
  return [...places.values()].flatMap(({ fundId, folio }) => {
    const fund = market.fund(fundId);
    return fund && ledger.lots(fundId, folio).length === 0 ? [holdingIn(ledger, fund, folio)] : [];
  });
}
