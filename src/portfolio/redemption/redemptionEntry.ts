import { NumberFormatUtils } from '@/services/numberFormat';
import type { GetRedemptionDetailsQuery } from './documents.generated';
import { exitLoadOn, type RedemptionMode } from './exitLoad';

export type RedemptionDetails = NonNullable<GetRedemptionDetailsQuery['getRedemptionDetails']>;

/** Rupees have two decimals, units have three. */
export const DECIMALS = { amount: 2, units: 3 } as const satisfies Record<RedemptionMode, number>;

/** What can be sold now, and the fund house's minimum. */
export interface Limits {
  redeemable: number;
  least: number;
}
export type RedemptionLimits = Record<RedemptionMode, Limits>;

export interface EntryMessages {
  error: string;
  warning: string;
  /** The entered value itself is wrong. */
  isHighlighted: boolean;
}

export const quantityOf = (text: string): number => Number.parseFloat(text) || 0;
export const quantityText = (quantity: number, mode: RedemptionMode): string => quantity.toFixed(DECIMALS[mode]);

const rounded = (quantity: number | null | undefined, mode: RedemptionMode) =>
  Number(quantityText(quantity ?? 0, mode));

/**
 * The redeemable quantity is rounded to what can be typed: of 1234.567 rupees, 1234.57 are everything. With more
 * decimals than the field accepts, a holding could never be sold completely.
 */
export function limitsOf({ transactionalDetails, productDetails }: RedemptionDetails): RedemptionLimits {
  return {
    amount: {
      redeemable: rounded(transactionalDetails?.redeemableAmount, 'amount'),
      least: productDetails?.minRedeemableAmount ?? 0,
    },
    units: {
      redeemable: rounded(transactionalDetails?.redeemableUnits, 'units'),
      least: productDetails?.minRedeemableUnit ?? 0,
    },
  };
}

/** A holding below the minimum can only be sold completely. */
export const isOnlySoldWhole = ({ redeemable, least }: Limits): boolean => redeemable < least;

export function isValidQuantity(text: string, limits: Limits): boolean {
  const quantity = quantityOf(text);
  if (quantity <= 0 || quantity > limits.redeemable) return false;
  return quantity >= limits.least || quantity === limits.redeemable;
}

export const isEverything = (text: string, { redeemable }: Limits): boolean =>
  text !== '' && quantityOf(text) === redeemable;

type Texts = Record<RedemptionMode, string>;

export const textsOfAll = ({ amount, units }: RedemptionLimits): Texts => ({
  amount: quantityText(amount.redeemable, 'amount'),
  units: quantityText(units.redeemable, 'units'),
});

/** The entries after newer data have arrived: if the user was selling everything, they still are. */
export function textsAfter(texts: Texts, mode: RedemptionMode, before: RedemptionLimits, now: RedemptionLimits): Texts {
  return isEverything(texts[mode], before[mode]) ? textsOfAll(now) : texts;
}

const TEXTS = {
  amount: {
    most: 'Maximum available amount to redeem is ₹ ',
    least: 'Minimum redeemable amount is ₹ ',
    close: 'Entered amount is very close to the Redeemable amount. Select ‘Redeem all’ for successful redemption',
    whole: 'As the redeemable amount is less than Rs ',
  },
  units: {
    most: 'Maximum available quantity to redeem is ',
    least: 'Minimum redeemable quantity is ',
    close: 'Entered units are very close to the Redeemable units. Select ‘Redeem all’ for successful redemption',
    whole: 'As the redeemable units are less than ',
  },
} as const;

export const NO_MESSAGES: EntryMessages = { error: '', warning: '', isHighlighted: false };
/** Above this share of the holding, the rest would be too small to be sold later. */
const NEARLY_ALL = 0.99;

export function messagesFor(text: string, mode: RedemptionMode, limits: Limits): EntryMessages {
  const { redeemable, least } = limits;
  const texts = TEXTS[mode];
  if (isOnlySoldWhole(limits)) {
    const whole = `${texts.whole}${least}, the fund house only allows ‘Redeem all’`;
    if (isEverything(text, limits)) return { ...NO_MESSAGES, warning: whole };
    return { ...NO_MESSAGES, error: whole, isHighlighted: true };
  }
  if (text === '') return NO_MESSAGES;
  const quantity = quantityOf(text);
  if (quantity > redeemable) return { ...NO_MESSAGES, error: `${texts.most}${redeemable}`, isHighlighted: true };
  if (quantity < least) return { ...NO_MESSAGES, error: `${texts.least}${least}`, isHighlighted: true };
  if (quantity > NEARLY_ALL * redeemable && quantity < redeemable) return { ...NO_MESSAGES, error: texts.close };
  return NO_MESSAGES;
}

/** Formats a quantity while it is typed: removes surplus decimals, but keeps a point at the end. */
export function formatDecimalPlaces(bare: string, most: number): string {
  const value = quantityOf(bare);
  const [whole = '', decimals = '', ...more] = bare.split('.');
  if (!bare.includes('.')) return String(value);
  if (more.length > 0 && bare.endsWith('.')) return value ? String(value) : '';
  if (bare.endsWith('.')) return `${value}.`;
  if (decimals.length > most) return `${/^\d*$/.test(whole) ? whole : 0}.${decimals.slice(0, most)}`;
  return value.toFixed(decimals.length);
}

/** The same quantity in units or in rupees; empty if the NAV is unknown. */
export function conversionOf(text: string, mode: RedemptionMode, nav: number | null | undefined): string {
  if (text.trim() === '' || !nav) return '';
  const quantity = quantityOf(text);
  if (mode === 'amount') return `${(quantity / nav).toFixed(DECIMALS.units)} units (approx.)`;
  return `₹ ${NumberFormatUtils.formatRupee((quantity * nav).toFixed(0))} (approx.)`;
}

export interface RedemptionFigures {
  /** In rupees; undefined if the fund house has not published its charges yet. */
  exitLoad: number | undefined;
  /** The amount that reaches the bank, in rupees. */
  credit: number;
}

/** The exit load and the payout of a sale; 0 for a quantity that can't be sold. */
export function redemptionFigures(
  text: string,
  mode: RedemptionMode,
  isValid: boolean,
  { exitLoadDetails, transactionalDetails }: Pick<RedemptionDetails, 'exitLoadDetails' | 'transactionalDetails'>,
): RedemptionFigures {
  const quantity = isValid ? quantityOf(text) : 0;
  const price = mode === 'amount' ? 1 : (transactionalDetails?.currentNav ?? 0);
  const load = exitLoadDetails?.length
    ? NumberFormatUtils.roundNumber(exitLoadOn(quantity, mode, exitLoadDetails) * price, 2)
    : undefined;
  return { exitLoad: load, credit: quantity * price - (load ?? 0) };
}
