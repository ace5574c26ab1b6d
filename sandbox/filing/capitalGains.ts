import { addMonths, day } from '../days';
import type { Context } from '../domain';
import { marketOf } from '../funds/market';
import { LISTED_SHARES } from '../search/shares';
import { parseSlashDay } from './dates';
import { indexedCost } from './indexedCost';
import type { Stored } from './merging';
import { asText, atLeastZero, rupees, sum, totalOf } from './money';
import { LARGEST_INVESTMENT_IN_BONDS, reinvested } from './reinvestment';
import type {
  AnyOtherAsset,
  AnyOtherAssetInput,
  LandProperty,
  LandPropertyInput,
  Share,
  ShareInput,
  ShareType,
  TermType,
} from './schema.generated';

export type ShareRecord = Stored<ShareInput> & { id: string };
export type LandRecord = Stored<LandPropertyInput> & { id: string };
export type OtherAssetRecord = Stored<AnyOtherAssetInput> & { id: string };

/** One sale of the year. */
export type Sale = (
  | { kind: 'share'; record: ShareRecord }
  | { kind: 'landProperty'; record: LandRecord }
  | { kind: 'anyOtherAsset'; record: OtherAssetRecord }
) & {
  /** The sale has only its dates so far: the user has saved nothing in the second form. See `enteredSales`. */
  isBegun?: boolean;
  /** The row of the statement from which it was imported, without the user's corrections. */
  importedAs?: ShareInput;
};

/** Months after which a gain on a security is long-term. */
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

/** Gains on listed shares and equity funds from before this day are free of tax. */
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

/** Long-term or short-term, or null while a date is missing. */
export function termOf(sale: Sale): TermType | null {
  const bought = parseSlashDay(sale.record.dateOfPurchase);
  const sold = parseSlashDay(sale.record.dateOfSale);
  if (bought === null || sold === null) return null;
  return sold > addMonths(bought, longAfter(sale)) ? 'LONG_TERM' : 'SHORT_TERM';
}

export const isListedEquity = ({ shareType }: ShareRecord) => LISTED_EQUITY.includes(shareType ?? 'LISTED_SECURITIES');

export function displayedTerm(record: ShareRecord): string | null {
  const term = termOf({ kind: 'share', record });
  if (term !== 'LONG_TERM') return term;
  const bought = parseSlashDay(record.dateOfPurchase) ?? 0;
  if (isListedEquity(record) && bought < GRANDFATHERED_BEFORE) return 'LONG_TERM_WITH_GRAND_FATHERED_VALUE';
  const isUnlisted = record.shareType !== null && UNLISTED_SHARES.includes(record.shareType);
  return isUnlisted ? 'LONG_TERM_WITH_FAIR_MARKET_VALUE' : term;
}

/** Gains by the rate at which they are taxed. */
export interface Gains {
  /** 10% of the part above 1,00,000. */
  longTermTen: number;
  /** 10% of the whole gain. */
  longTermListed: number;
  longTermTwenty: number;
  shortTermSlab: number;
  /** 15%. */
  shortTermSpecial: number;
}

function bucketOf(sale: Sale): keyof Gains {
  const share = sale.kind === 'share' ? sale.record : null;
  const isEquity = share !== null && isListedEquity(share);
  if (termOf(sale) !== 'LONG_TERM') return isEquity && share.isSttPaid === true ? 'shortTermSpecial' : 'shortTermSlab';
  if (isEquity && share.isSttPaid === true) return 'longTermTen';
  const isListed = isEquity
    ? !FUND_TYPES.includes(share.shareType as ShareType)
    : share?.shareType === 'LISTED_DEBENTURES';
  return isListed ? 'longTermListed' : 'longTermTwenty';
}

/** The value for the stamp duty counts if it is more than 10% above the price. */
const priceOfLand = (price: number, valueForStamp: number) => (valueForStamp > price * 1.1 ? valueForStamp : price);

/** What the sale has brought in, as far as it is taxed. */
export function priceOf({ kind, record }: Sale): number {
  const price = rupees(record.totalSalePrice);
  if (kind === 'landProperty') return priceOfLand(price, rupees(record.propertyValueAsPerStamp));
  if (kind === 'anyOtherAsset') return price;
  const term = displayedTerm(record);
  // The stored value is ignored if a changed date or type of share has removed its field from the form.
  if (term === 'LONG_TERM_WITH_FAIR_MARKET_VALUE') return Math.max(price, rupees(record.grandFatheredValue));
  if (term !== 'LONG_TERM_WITH_GRAND_FATHERED_VALUE') return price;
  return rupees(record.numberOfUnits) * rupees(record.salePricePerUnit) || price;
}

/** The cost, adjusted for inflation where the law allows it: not for listed securities and debentures. */
function costOf(sale: Sale): number {
  const { kind, record } = sale;
  const paid = rupees(record.purchasePrice);
  const bucket = bucketOf(sale);
  if (kind === 'share' && bucket === 'longTermTen') {
    if (displayedTerm(record) !== 'LONG_TERM_WITH_GRAND_FATHERED_VALUE') return paid;
    // The value in January 2018 replaces a lower cost, but never causes a loss.
    const valueThen = rupees(record.numberOfUnits) * rupees(record.grandFatheredValuePerUnit);
    return Math.max(paid, Math.min(valueThen, priceOf(sale)));
  }
  // The forms don't ask for the year of an improvement, so its cost is not adjusted.
  const improvements = kind === 'share' ? 0 : totalOf(record.expendituresOnAsset);
  const isIndexed = bucket === 'longTermTwenty' && !(kind === 'share' && record.shareType === 'NON_LISTED_DEBENTURES');
  const bought = parseSlashDay(record.dateOfPurchase);
  const sold = parseSlashDay(record.dateOfSale);
  return improvements + (isIndexed && bought !== null && sold !== null ? indexedCost(paid, bought, sold) : paid);
}

/** The part of a long-term gain that is tax-free because the user has reinvested the money. */
function exemptPart({ kind, record }: Sale, gain: number, received: number, roomForBonds: number): number {
  // The whole price must be reinvested in a house (54F), or only the gain if a house was sold (54).
  const forHouse = gain * Math.min(1, reinvested(record, 'exemptionUs54F') / received);
  if (kind !== 'landProperty') return forHouse;
  const inBonds = Math.min(reinvested(record, 'exemptionUs54EC'), roomForBonds);
  return forHouse + reinvested(record, 'exemptionUs54') + inBonds;
}

/** The taxable gain of a sale. Reinvesting can reduce a long-term gain to 0, but not below. */
export function gainOf(sale: Sale, roomForBonds = LARGEST_INVESTMENT_IN_BONDS): number {
  const received = priceOf(sale) - rupees(sale.record.transferExpenses);
  const gain = Math.round(received - costOf(sale));
  return gain > 0 && termOf(sale) === 'LONG_TERM'
    ? atLeastZero(gain - Math.round(exemptPart(sale, gain, received, roomForBonds)))
    : gain;
}

/** The taxable gain of each sale of a year. All sales share one limit for bonds. */
export function gainOfEach(sales: readonly Sale[]): number[] {
  let roomForBonds = LARGEST_INVESTMENT_IN_BONDS;
  return sales.map((sale) => {
    const gain = gainOf(sale, roomForBonds);
    if (sale.kind === 'landProperty') {
      roomForBonds = atLeastZero(roomForBonds - reinvested(sale.record, 'exemptionUs54EC'));
    }
    return gain;
  });
}

export function gainsOf(sales: readonly Sale[]): Gains {
  const gains = gainOfEach(sales);
  const of = (bucket: keyof Gains) => sum(gains.filter((_, index) => bucketOf(sales[index] as Sale) === bucket));
  return {
    longTermTen: of('longTermTen'),
    longTermListed: of('longTermListed'),
    longTermTwenty: of('longTermTwenty'),
    shortTermSlab: of('shortTermSlab'),
    shortTermSpecial: of('shortTermSpecial'),
  };
}

export const atSpecialRates = ({ shortTermSlab: _, ...special }: Gains): number => sum(Object.values(special));

/** A long-term loss reduces only long-term gains, a short-term loss all gains. The rest is not used this year. */
const REDUCED_BY: Record<keyof Gains, readonly (keyof Gains)[]> = {
  longTermTen: ['longTermTwenty', 'longTermListed'],
  longTermListed: ['longTermTwenty', 'longTermTen'],
  longTermTwenty: ['longTermListed', 'longTermTen'],
  shortTermSlab: ['shortTermSpecial', 'longTermTwenty', 'longTermListed', 'longTermTen'],
  shortTermSpecial: ['shortTermSlab', 'longTermTwenty', 'longTermListed', 'longTermTen'],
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

/** Old shares are named by their ISIN only. */
const nameOfSecurity = (isin: string, { world }: Context) =>
  marketOf(world).byIsin(isin)?.name ?? LISTED_SHARES.find((share) => share.isin === isin)?.fund_name ?? isin;

const saleView = (sale: Sale, gain: number) => {
  const isin = sale.kind === 'share' ? sale.record.isinCode : null;
  return {
    id: sale.record.id,
    typeOfAsset: ASSET_TYPES[sale.kind],
    descriptionOfAsset: (_: unknown, context: Context) =>
      sale.record.descriptionOfAsset ?? (isin && nameOfSecurity(isin, context)),
    termType: termOf(sale),
    dateOfSale: sale.record.dateOfSale,
    capitalGain: asText(gain),
  };
};

export function saleViews(sales: readonly Sale[]) {
  const gains = gainOfEach(sales);
  return sales.map((sale, index) => saleView(sale, gains[index] ?? 0));
}

/** The record with its calculated fields, for its form. */
export function detailedView(sale: Sale): Share | LandProperty | AnyOtherAsset {
  const derived = { termType: termOf(sale), capitalGain: asText(gainOf(sale)) };
  if (sale.kind !== 'share') return { ...sale.record, ...derived };
  return { ...sale.record, ...derived, termTypeForDisplay: displayedTerm(sale.record) };
}
