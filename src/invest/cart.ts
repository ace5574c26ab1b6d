import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import type { FolioType } from '@/app/navigation/types';
import { ProductType } from '@/names/enums';
import type { InvestmentType, PlanType } from '@/names/schemaEnums';

/** For a fund that was closed, or merged into another one. */
export const NOT_SOLD = 'This fund is currently not available with us for investments';

export interface CartItem {
  productId: number;
  minAmount: number;
  minSipAmount: number;
  /** Share of the cart's amount in percent. It is 0 in a pack, where each item has its own amount. */
  fundWeight: number;
  investmentType?: InvestmentType;
  amount?: number;
}

/** What the user decides on an invest form. An order contains all of it, with practice money, too. */
export interface Decision {
  type: InvestmentType;
  /** It is 0 for a pack, whose total is the sum of its items. */
  amount: number;
  sipDate: number;
}

/** The one purchase in progress, of a fund or of a pack. Amounts are whole rupees; a limit of 0 means no limit. */
export interface Cart extends Decision {
  /** When the purchase was started. It tells two purchases of the same fund apart. */
  begunAt?: number;
  productId: number;
  productType: ProductType;
  name: string;
  minAmount: number;
  monthlyPrimeSipEnabled?: boolean;
  /** What the user already pays into this fund each month. */
  existingSip: number;
  minSipAmount: number;
  maxAmount: number;
  /** Maximum of all monthly payments into this fund together, including the existing SIP. */
  maxSipAmount: number;
  sipMultipleAmount: number;
  lumpsumMultipleAmount: number;
  /** The amount that the previous screen suggested. Only the screens in `older/` start with it. */
  investmentAmount: number;
  fundCategory: string;
  fundSubCategory: string;
  sipEnabled: boolean;
  lumpSumEnabled: boolean;
  items: CartItem[];
  /** The offered days of the month, one list for each fund. */
  allowedSipDates: number[][];
  hasUserInvestedOnFund?: boolean;
  isNfo?: boolean;
  folioType?: FolioType;
  isinCode?: string;
  planType?: PlanType;
}

type ProductTerms =
  | 'productId'
  | 'category'
  | 'subCategory'
  | 'minAmount'
  | 'minSipAmount'
  | 'minSubsequentAmount'
  | 'maxLumpsumAmount'
  | 'maxSipAmount'
  | 'sipMultipleAmount'
  | 'lumpsumMultipleAmount'
  | 'sipEnabled'
  | 'lumpSumEnabled'
  | 'monthlyPrimeSipEnabled'
  | 'allowedSipDates';

/** The fields of a fund that a purchase needs, from whichever query they come. */
export interface FundTerms extends Pick<InvestmentProductsFieldsFragment, ProductTerms> {
  name: string;
  isNfo?: boolean | null;
}

/** The user's existing investment in a fund. */
interface Held {
  hasUserInvestedOnFund?: boolean | null;
  existingSip?: number | null;
}

export interface FundChoice extends Held {
  type: InvestmentType;
  /** The minimum of the chosen kind by default. */
  investmentAmount?: number;
  folioType?: FolioType;
  isinCode?: string;
  planType?: PlanType;
}

/** "Kotak Flexicap Fund: Equity". A pack has no category. */
export const nameWithCategory = ({ name, fundCategory }: Pick<Cart, 'name' | 'fundCategory'>) =>
  [name, fundCategory].filter(Boolean).join(': ');

/** An investor who already holds the fund may have a lower minimum. 0 if the server names none. */
export function smallestLumpsum(
  fund: Pick<FundTerms, 'minAmount' | 'minSubsequentAmount'>,
  hasUserInvestedOnFund?: boolean | null,
): number {
  return (hasUserInvestedOnFund && fund.minSubsequentAmount) || fund.minAmount || 0;
}

export function buildFundCart(fund: FundTerms, choice: FundChoice): Cart {
  const { type, folioType = 'real' } = choice;
  const hasUserInvestedOnFund = choice.hasUserInvestedOnFund ?? false;
  const minAmount = smallestLumpsum(fund, hasUserInvestedOnFund);
  const firstAmount = fund.minAmount ?? 0;
  const minSipAmount = fund.minSipAmount ?? 0;
  const smallest = type === 'LUMPSUM_MF' ? minAmount : minSipAmount;
  return {
    begunAt: Date.now(),
    productId: fund.productId,
    productType: ProductType.SINGLE_FUND,
    name: fund.name,
    minAmount,
    monthlyPrimeSipEnabled: fund.monthlyPrimeSipEnabled,
    existingSip: choice.existingSip || 0,
    minSipAmount,
    maxAmount: fund.maxLumpsumAmount ?? 0,
    maxSipAmount: fund.maxSipAmount ?? 0,
    sipMultipleAmount: fund.sipMultipleAmount || minSipAmount,
    lumpsumMultipleAmount: fund.lumpsumMultipleAmount || minAmount,
    type,
    investmentAmount: choice.investmentAmount ?? smallest,
    sipDate: 5,
    amount: firstAmount,
    fundCategory: fund.category,
    fundSubCategory: fund.subCategory,
    sipEnabled: fund.sipEnabled,
    lumpSumEnabled: fund.lumpSumEnabled,
    items: [{ productId: fund.productId, minAmount: firstAmount, minSipAmount, fundWeight: 100 }],
    allowedSipDates: [fund.allowedSipDates],
    hasUserInvestedOnFund,
    isNfo: fund.isNfo ?? false,
    folioType,
    isinCode: choice.isinCode,
    planType: choice.planType,
  };
}

/** The same purchase with the fund's current terms: the screen may have been open for days. */
export function withNewerTerms(cart: Cart, fund: InvestmentProductsFieldsFragment, held: Held): Cart {
  const { name, isNfo, begunAt, amount, sipDate } = cart;
  const newer = buildFundCart({ ...fund, name, isNfo }, { ...cart, ...held });
  return { ...newer, begunAt, amount, sipDate };
}

/** A practice purchase has its own flow and is never paid. */
export const isVirtualFolio = (cart: Pick<Cart, 'folioType'> | null | undefined): boolean =>
  cart?.folioType === 'virtual';

/** If the user changes the purchase while a request is running, the next step must not be taken for them. */
export const isUnchanged = (before: Cart, now: Cart): boolean => JSON.stringify(before) === JSON.stringify(now);
