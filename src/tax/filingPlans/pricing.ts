import { useApolloClient } from '@apollo/client/react';
import type { CouponData } from '@/api/schema.generated';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { FetchItrPricingDocument } from '../documents.generated';
import { filingEntity } from '../filingEntity';

export interface PricedPlan {
  /** The plan's id. */
  externalId: string;
  /** The coupon that the price was requested with, or empty. */
  coupon: string;
  listPrice: number;
  /** The discount. */
  saving: number;
  tax: number;
  totalAmount: number;
  /** Why the coupon was refused, or empty. */
  couponError: string;
  coupons: Coupon[];
  valueProps: readonly string[];
}

export interface Coupon {
  code: string;
  description?: string | null;
  discountValue?: number | null;
  discountType?: string | null;
}

/** Loads the price of the plan for the current return. Only the newest request counts. */
export function useItrPricing() {
  const client = useApolloClient();
  return useLatestResponse(async (couponData: CouponData): Promise<PricedPlan> => {
    const { data } = await client.mutate({
      mutation: FetchItrPricingDocument,
      variables: { couponData, entity: filingEntity() },
    });
    const answer = data?.itrPricing;
    const [product] = answer?.data ?? [];
    const price = product?.Pricing;
    if (!product || typeof price?.totalAmount !== 'number') throw new Error('The plan has no price.');
    const { listPrice, discountedPrice } = price;
    return {
      externalId: product.externalId,
      coupon: couponData.coupon,
      listPrice: listPrice ?? 0,
      // The server may send only one of the two prices, such as for a plan without a discount.
      saving: listPrice && typeof discountedPrice === 'number' ? listPrice - discountedPrice : 0,
      tax: price.tax ?? 0,
      totalAmount: price.totalAmount,
      couponError: price.couponError ?? '',
      coupons: product.Coupons ?? [],
      valueProps: answer?.valueProps ?? [],
    };
  });
}

/** "₹ 943.06": with two decimals and without commas. */
export const exactRupees = (amount: number) => `₹ ${amount.toFixed(2)}`;

/** The discount of a coupon, for analytics. */
export const couponAmount = ({ discountType, discountValue }: Coupon, listPrice: number) =>
  ((discountType === 'PERCENTAGE' ? listPrice * 0.01 : 1) * (discountValue ?? 0)).toFixed(2);
