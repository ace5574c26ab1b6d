import { addMonths, day } from '../days';
import { parseSlashDay } from './dates';
import type { Stored } from './merging';
import { asText, atLeastZero, rupees, sum, totalOf } from './money';
import type {
  AnyOtherAsset,
  AnyOtherAssetInput,
  CapitalGain,
  LandProperty,
  LandPropertyInput,
  NewAssetInput,
  Share,
  ShareInput,
  ShareType,
  TermType,
} from './schema.generated';

export type ShareRecord = Stored<ShareInput> & { id: string };
export type LandRecord = Stored<LandPropertyInput> & { id: string };
export type OtherAssetRecord = Stored<AnyOtherAssetInput> & { id: string };

/** One sale of the year. */
export type Sale =
  | { kind: 'share'; record: ShareRecord }
  | { kind: 'landProperty'; record: LandRecord }
  | { kind: 'anyOtherAsset'; record: OtherAssetRecord };

/** Months after which the gain on a security is a long-term one. */
const LONG_AFTER: Record<ShareType, number> = {
  LISTED_SECURITIES: 12,
  NON_LISTED_SECURITIES: 24,
  LISTED_DEBENTURES: 12,
  NON_LISTED_DEBENTURES: 36,
  INDIAN_LISTED_SHARES: 12,
  INDIAN_NON_LISTED_SHARES: 24,
  FOREIGN_LISTED_SHARES: 24,
  FOREIGN_NON_LISTED_SHARES: 24,
  EQUITY_ORIENTED_MUTUAL_FUND: 12,
  NON_EQUITY_ORIENTED_MUTUAL_FUND: 36,
};
const LAND_LONG_AFTER = 24;
const OTHERS_LONG_AFTER = 36;

/** Gains made before this day stay free of tax on listed shares and equity funds. */
const GRANDFATHERED_BEFORE = day(2018, 2, 1);

const LISTED_EQUITY: readonly ShareType[] = [
  'LISTED_SECURITIES',
  'INDIAN_LISTED_SHARES',
  'EQUITY_ORIENTED_MUTUAL_FUND',
];
const UNLISTED_SHARES: readonly ShareType[] = [
  'NON_LISTED_SECURITIES',
  'INDIAN_NON_LISTED_SHARES',
  'FOREIGN_NON_LISTED_SHARES',
];
export const FUND_TYPES: readonly ShareType[] = ['EQUITY_ORIENTED_MUTUAL_FUND', 'NON_EQUITY_ORIENTED_MUTUAL_FUND'];

function longAfter(sale: Sale): number {
  if (sale.kind === 'share') return LONG_AFTER[sale.record.shareType ?? 'LISTED_SECURITIES'];
  return sale.kind === 'landProperty' ? LAND_LONG_AFTER : OTHERS_LONG_AFTER;
}

/** Null until both days are known. */
export function termOf(sale: Sale): TermType | null {
  const bought = parseSlashDay(sale.record.dateOfPurchase);
  const sold = parseSlashDay(sale.record.dateOfSale);
  if (bought === null || sold === null) return null;
  return sold > addMonths(bought, longAfter(sale)) ? 'LONG_TERM' : 'SHORT_TERM';
}

const isListedEquity = ({ shareType }: ShareRecord) => LISTED_EQUITY.includes(shareType ?? 'LISTED_SECURITIES');

export function displayedTerm(record: ShareRecord): string | null {
  const term = termOf({ kind: 'share', record });
  if (term !== 'LONG_TERM') return term;
  const bought = parseSlashDay(record.dateOfPurchase) ?? 0;
  if (isListedEquity(record) && bought < GRANDFATHERED_BEFORE) return 'LONG_TERM_WITH_GRAND_FATHERED_VALUE';
  const isUnlisted = record.shareType !== null && UNLISTED_SHARES.includes(record.shareType);
  return isUnlisted ? 'LONG_TERM_WITH_FAIR_MARKET_VALUE' : term;
}

const reinvested = (asset: Stored<NewAssetInput> | null): number =>
  rupees(asset?.costOfNewAsset) + rupees(asset?.amountDepositedInCgaScheme);

/** What was received, what had been paid, and what went into new assets. */
function amountsOf(sale: Sale): { price: number; cost: number; exemptions: number } {
  const { record } = sale;
  const paid = rupees(record.purchasePrice);
  const price = rupees(record.totalSalePrice);
  const exemptions = reinvested(record.exemptionUs54F);
  switch (sale.kind) {
    case 'share': {
      const { numberOfUnits, salePricePerUnit, grandFatheredValuePerUnit, grandFatheredValue } = sale.record;
      const units = rupees(numberOfUnits);
      if (displayedTerm(sale.record) !== 'LONG_TERM_WITH_GRAND_FATHERED_VALUE') {
        return { price: Math.max(price, rupees(grandFatheredValue)), cost: paid, exemptions };
      }
      // The value of January 2018 replaces a lower cost, but never makes a loss.
      const received = units * rupees(salePricePerUnit) || price;
      const valueThen = units * rupees(grandFatheredValuePerUnit);
      return { price: received, cost: Math.max(paid, Math.min(valueThen, received)), exemptions };
    }
    case 'landProperty': {
      const { propertyValueAsPerStamp, expendituresOnAsset, exemptionUs54, exemptionUs54EC } = sale.record;
      return {
        price: Math.max(price, rupees(propertyValueAsPerStamp)),
        cost: paid + totalOf(expendituresOnAsset),
        exemptions: exemptions + reinvested(exemptionUs54) + reinvested(exemptionUs54EC),
      };
    }
    default:
      return { price, cost: paid + totalOf(sale.record.expendituresOnAsset), exemptions };
  }
}

/** Reinvesting frees a long-term gain from tax; it never makes a loss of it. */
export function gainOf(sale: Sale): number {
  const { price, cost, exemptions } = amountsOf(sale);
  const gain = Math.round(price - cost - rupees(sale.record.transferExpenses));
  return gain > 0 && termOf(sale) === 'LONG_TERM' ? atLeastZero(gain - Math.round(exemptions)) : gain;
}

/** Gains by the rate that they are taxed at. */
export interface Gains {
  longTermTen: number;
  longTermTwenty: number;
  shortTermSlab: number;
  /** 15 per cent. */
  shortTermSpecial: number;
}

function bucketOf(sale: Sale): keyof Gains {
  const share = sale.kind === 'share' ? sale.record : null;
  if (termOf(sale) === 'LONG_TERM') {
    const isListed = share !== null && (isListedEquity(share) || share.shareType === 'LISTED_DEBENTURES');
    return isListed ? 'longTermTen' : 'longTermTwenty';
  }
  return share !== null && isListedEquity(share) && share.isSttPaid === true ? 'shortTermSpecial' : 'shortTermSlab';
}

export function gainsOf(sales: readonly Sale[]): Gains {
  const of = (bucket: keyof Gains) => sum(sales.filter((sale) => bucketOf(sale) === bucket).map(gainOf));
  return {
    longTermTen: of('longTermTen'),
    longTermTwenty: of('longTermTwenty'),
    shortTermSlab: of('shortTermSlab'),
    shortTermSpecial: of('shortTermSpecial'),
  };
}

/** A long-term loss reduces long-term gains only, a short-term loss any gain. What remains of it waits for next year. */
const REDUCED_BY: Record<keyof Gains, readonly (keyof Gains)[]> = {
  longTermTen: ['longTermTwenty'],
  longTermTwenty: ['longTermTen'],
  shortTermSlab: ['shortTermSpecial', 'longTermTwenty', 'longTermTen'],
  shortTermSpecial: ['shortTermSlab', 'longTermTwenty', 'longTermTen'],
};

export function afterLosses(gains: Gains): Gains {
  const left = { ...gains };
  for (const bucket of Object.keys(REDUCED_BY) as (keyof Gains)[]) {
    for (const other of REDUCED_BY[bucket]) {
      const used = Math.min(atLeastZero(-left[bucket]), atLeastZero(left[other]));
      left[bucket] += used;
      left[other] -= used;
    }
    left[bucket] = atLeastZero(left[bucket]);
  }
  return left;
}

const ASSET_TYPES = { share: 'Shares', landProperty: 'LandOrBuildingOrBoth', anyOtherAsset: 'NotInitialized' } as const;

export function saleView(sale: Sale): CapitalGain {
  const isin = sale.kind === 'share' ? sale.record.isinCode : null;
  return {
    id: sale.record.id,
    typeOfAsset: ASSET_TYPES[sale.kind],
    descriptionOfAsset: sale.record.descriptionOfAsset ?? isin,
    termType: termOf(sale),
    capitalGain: asText(gainOf(sale)),
  };
}

/** The record with what follows from it, as its form reads it. */
export function detailedView(sale: Sale): Share | LandProperty | AnyOtherAsset {
  const derived = { termType: termOf(sale), capitalGain: asText(gainOf(sale)) };
  if (sale.kind !== 'share') return { ...sale.record, ...derived };
  return { ...sale.record, ...derived, termTypeForDisplay: displayedTerm(sale.record) };
}
