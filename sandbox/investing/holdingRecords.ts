import { type Day, momentOf, slashDay } from '../days';
import { categoryOf, KINDS } from '../funds/kinds';
import { labelsOf } from '../funds/labels';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { type Book, hasEnded, type Sip } from './book';
import { averagePrice, figuresOf } from './figures';
import type { Holding } from './holdings';
import { costOf, freeLots, type Lot, unitsIn } from './ledger';
import { LEAST_REDEMPTION } from './limits';
import { mergerBehind } from './mergers';
import { dividendsOn } from './payments';

/** Funds that mostly hold shares are taxed like shares. */
const isTaxedAsShares = ({ subCategory }: Fund): boolean =>
  KINDS[subCategory].type !== 'Debt' && KINDS[subCategory].marketSwing >= 0.5;

interface Rule {
  category: string;
  /** Days after which a gain is long-term. */
  longAfter: Day;
  /** Tax rates in percent. With 0, the investor's income tax rate applies. */
  short: number;
  long: number;
}

const SHARES: Rule = { category: 'Equity', longAfter: 365, short: 15, long: 10 };
const BONDS: Rule = { category: 'Debt', longAfter: 3 * 365, short: 0, long: 20 };

/** The taxable gains if all units that are not locked were sold today. */
function taxesOf({ fund, lots: all }: Holding, price: number, today: Day) {
  const lots = freeLots(all, fund, today);
  const rule = isTaxedAsShares(fund) ? SHARES : BONDS;
  const gain = (of: readonly Lot[]) => round(unitsIn(of) * price - costOf(of));
  const isLong = (lot: Lot) => today - lot.day > rule.longAfter;
  const tax = (rate: number, of: readonly Lot[], hasIndexationBenefit: boolean) => ({
    tax: rate,
    category: rule.category,
    taxableGain: gain(of),
    hasIndexationBenefit,
  });
  return {
    ltcgTax: tax(rule.long, lots.filter(isLong), rule === BONDS),
    stcgTax: tax(
      rule.short,
      lots.filter((lot) => !isLong(lot)),
      false,
    ),
  };
}

export const sumOf = (parts: readonly { amount: number }[]) =>
  round(parts.reduce((sum, { amount }) => sum + amount, 0));

const sipOf = (sip: Sip) => ({
  sipExternalId: sip.id,
  productId: sip.fundId,
  folioNumber: sip.folio,
  switchInProgress: sip.switchStatus === 'PROCESSING',
});

/** A holding for the screens of the portfolio. */
export function holdingRecord(market: Market, book: Book, holding: Holding, isImported = false) {
  const { fund, folio, lots, sales } = holding;
  const today = market.today();
  const price = market.valueOn(fund, today);
  const units = unitsIn(lots);
  const locked = round(units - unitsIn(freeLots(lots, fund, today)), 3);
  const sellable = isImported ? 0 : book.sellableUnits(fund, folio);
  const sold = sales.map((sale) => ({ units: unitsIn(sale.parts), amount: sale.worth }));
  const sips = book.sips.filter(
    (sip) => sip.fundId === fund.id && sip.folio === folio && !hasEnded(sip) && !isImported,
  );
  const [exitLoad, exitLoadDays] = fund.kind.exitLoad;
  const newest = lots.at(-1)?.day ?? today;
  return {
    ...figuresOf(market, [holding]),
    dividendAmount: sumOf(dividendsOn(market, holding)),
    includeImports: isImported,
    portfolio: { externalId: `folio-${folio}`, folioNumber: folio },
    product: {
      isinCode: fund.isin,
      id: fund.id,
      name: fund.name,
      imageUrl: fund.house.logo,
      planType: fund.plan,
      category: categoryOf(fund),
      subCategory: fund.subCategory,
      fundType: fund.kind.type,
      exitLoad: { days: exitLoadDays, percentage: exitLoad },
      lockinPeriod: fund.lockIn / 12,
      expenseRatio: fund.expense,
      minRedeemableAmount: LEAST_REDEMPTION.amount,
      minRedeemableUnit: LEAST_REDEMPTION.units,
      ...taxesOf(holding, price, today),
      socialApprovalLabels: labelsOf(market, fund),
      ...mergerBehind(market, lots),
    },
    currentNav: price,
    currentUnits: units,
    redeemedAmount: sumOf(sold),
    redeemedUnits: round(
      sold.reduce((sum, sale) => sum + sale.units, 0),
      3,
    ),
    redeemableUnits: sellable,
    redeemableAmount: round(sellable * price),
    avgBuyingNAV: averagePrice(lots),
    lockedUnits: locked,
    lockedAmount: round(locked * price),
    currentNavDate: momentOf(market.valuedOn()).toISOString(),
    txnDate: slashDay(newest),
    purchaseMode: fund.mode,
    daysForFreeExit: exitLoadDays,
    partialOnboarded: !fund.onSale,
    sipsCount: sips.length,
    sipsInfo: sips.map(sipOf),
    switchInProgressSips: sips.map(sipOf).filter(({ switchInProgress }) => switchInProgress),
    sipSwitchInProgress: sips.some(({ switchStatus }) => switchStatus === 'PROCESSING'),
  };
}
