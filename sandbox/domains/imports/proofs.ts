import { strToU8, zipSync } from 'fflate';
import { slashDay } from '../../days';
import type { Context } from '../../domain';
import { pdfOf } from '../../filing/pdf';
import { taxpayerOf } from '../../filing/taxpayer';
import { marketOf } from '../../funds/market';
import { bookOf } from '../../investing/books';
import { costOf } from '../../investing/ledger';
import type { Person } from '../../people';
import type { World } from '../../world';

/** "FY2627" ends in March 2027. */
function financialYear(day: number): string {
  const date = new Date(day * 86_400_000);
  const start = date.getUTCFullYear() - (date.getUTCMonth() < 3 ? 1 : 0);
  const twoDigits = (year: number) => String(year % 100).padStart(2, '0');
  return `FY${twoDigits(start)}${twoDigits(start + 1)}`;
}

/** All purchases of tax-saving funds, also those that were sold since. */
function taxSavingPurchases(person: Person, world: World) {
  const market = marketOf(world);
  const { ledger } = bookOf(person, world);
  const bought = [...ledger.lots(), ...ledger.sales.flatMap(({ parts }) => parts)];
  return bought.flatMap((lot) => {
    const fund = market.fund(lot.fundId);
    return fund?.kind.type === 'ELSS' ? [{ ...lot, fund, year: financialYear(lot.day) }] : [];
  });
}

/** The oldest first. */
export const taxSavingYears = (person: Person, world: World): string[] =>
  [...new Set(taxSavingPurchases(person, world).map(({ year }) => year))].sort();

/** A zip file with one document for each folio, or a short text if there were no purchases in this year. */
export function proofsOf({ person, world }: Context, year: string): Response {
  if (!person) return new Response('Please sign in first.', { status: 401 });
  const bought = taxSavingPurchases(person, world).filter((lot) => lot.year === year);
  if (bought.length === 0) return new Response('No investments');
  const nameOf = ({ fund, folio }: (typeof bought)[number]) => `${fund.name} ${folio}`;
  const proofs = [...new Set(bought.map(nameOf))].map((name) => {
    const lots = bought.filter((lot) => nameOf(lot) === name);
    const lines = lots.map(({ day, cost }) => `${slashDay(day)}  Rs. ${cost.toFixed(2).padStart(12)}`);
    const text = [
      name,
      taxpayerOf(person, world).fullName,
      `Section 80C, ${year}`,
      '',
      ...lines,
      '',
      `Total Rs. ${costOf(lots).toFixed(2)}`,
    ];
    return [`${name.replaceAll('/', '-')}.pdf`, pdfOf(text)] as const;
  });
  const archive = zipSync({
    TallixInvestmentProof: { ...Object.fromEntries(proofs), 'readme.txt': strToU8('Hand these to your employer.') },
  });
  return new Response(archive as BodyInit, { headers: { 'content-type': 'application/zip' } });
}
