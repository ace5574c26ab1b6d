import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import type { FolioType } from '@/app/destinations/folioMode';
import { ProductType } from '@/names/enums';
import type { InvestmentType, PlanType } from '@/names/schemaEnums';

/** It was closed, or has merged into another one. */
export const NOT_SOLD = 'This fund is currently not available with us for investments';

export interface CartItem {
  productId: number;
  minAmount: number;
  minSipAmount: number;
  /** Share of the cart's amount in percent; 0 in a pack, whose items name their amounts. */
  fundWeight: number;
  investmentType?: InvestmentType;
  amount?: number;
}

/** The one purchase in progress, of a fund or of a pack. Amounts are whole rupees; a maximum of 0 is none. */
export interface Cart {
  /** Tells this purchase from the next one, of the same fund perhaps. */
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
  /** Of all monthly payments into this fund together, the existing one included. */
  maxSipAmount: number;
  sipMultipleAmount: number;
  lumpsumMultipleAmount: number;
  type: InvestmentType;
  /** What the screen before proposed. */
  investmentAmount: number;
  sipDate: number;
  /** What is ordered. A pack has 0 here: its total is the sum of its items. */
  amount: number;
  fundCategory: string;
  fundSubCategory: string;
  sipEnabled: boolean;
  lumpSumEnabled: boolean;
  items: CartItem[];
  /** One list of days for each fund. */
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

/** What a purchase must know of a fund, whichever record tells it. */
export interface FundTerms extends Pick<InvestmentProductsFieldsFragment, ProductTerms> {
  name: string;
  isNfo?: boolean;
}

/** What the user has in a fund. */
interface Held {
  hasUserInvestedOnFund?: boolean;
  existingSip?: number | null;
}

export interface FundChoice extends Held {
  type: InvestmentType;
  /** Left out, it is the smallest amount of the chosen kind. */
  investmentAmount?: number;
  folioType?: FolioType;
  isinCode?: string;
  planType?: PlanType;
}

/** Whoever holds the fund may have a smaller minimum for the next payment. */
export function smallestLumpsum(
  fund: Pick<FundTerms, 'minAmount' | 'minSubsequentAmount'>,
  hasUserInvestedOnFund?: boolean,
): number {
  return (hasUserInvestedOnFund && fund.minSubsequentAmount) || fund.minAmount;
}

export function buildFundCart(fund: FundTerms, choice: FundChoice): Cart {
  const { type, folioType = 'real', hasUserInvestedOnFund = false } = choice;
  const minAmount = smallestLumpsum(fund, hasUserInvestedOnFund);
  const smallest = type === 'LUMPSUM_MF' ? minAmount : fund.minSipAmount;
  return {
    begunAt: Date.now(),
    productId: fund.productId,
    productType: ProductType.SINGLE_FUND,
    name: fund.name,
    minAmount,
    monthlyPrimeSipEnabled: fund.monthlyPrimeSipEnabled,
    existingSip: choice.existingSip || 0,
    minSipAmount: fund.minSipAmount,
    maxAmount: fund.maxLumpsumAmount ?? 0,
    maxSipAmount: fund.maxSipAmount ?? 0,
    sipMultipleAmount: fund.sipMultipleAmount || fund.minSipAmount,
    lumpsumMultipleAmount: fund.lumpsumMultipleAmount || minAmount,
    type,
    investmentAmount: choice.investmentAmount ?? smallest,
    sipDate: 5,
    amount: fund.minAmount,
    fundCategory: fund.category,
    fundSubCategory: fund.subCategory,
    sipEnabled: fund.sipEnabled,
    lumpSumEnabled: fund.lumpSumEnabled,
    items: [{ productId: fund.productId, minAmount: fund.minAmount, minSipAmount: fund.minSipAmount, fundWeight: 100 }],
    allowedSipDates: [fund.allowedSipDates],
    hasUserInvestedOnFund,
    isNfo: fund.isNfo ?? false,
    folioType,
    isinCode: choice.isinCode,
    planType: choice.planType,
  };
}

/** The same purchase by what the server says of its fund by now: it may have been opened days ago. */
export function withNewerTerms(cart: Cart, fund: InvestmentProductsFieldsFragment, held: Held): Cart {
  const { name, isNfo, monthlyPrimeSipEnabled = false, begunAt, amount, sipDate } = cart;
  const newer = buildFundCart({ ...fund, name, isNfo, monthlyPrimeSipEnabled }, { ...cart, ...held });
  return { ...newer, begunAt, amount, sipDate };
}

/** A practice cart is bought on its own road and never paid. */
export const isVirtualFolio = (cart: Pick<Cart, 'folioType'> | null | undefined): boolean =>
  cart?.folioType === 'virtual';

/** Whoever changes a purchase while a step is on its way has not finished: the step is not taken for them. */
export const isUnchanged = (before: Cart, now: Cart): boolean => JSON.stringify(before) === JSON.stringify(now);
