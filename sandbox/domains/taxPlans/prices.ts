const GST = 0.18;

interface Coupon {
  code: string;
  description: string;
  discountValue: number;
  discountType: 'PERCENTAGE' | 'FLAT';
}

/** The first coupon is the default one. */
const COUPONS: readonly Coupon[] = [
  { code: 'SAVE15', description: '15% off on any self filing plan', discountValue: 15, discountType: 'PERCENTAGE' },
  { code: 'FIRST100', description: '₹ 100 off on your first return', discountValue: 100, discountType: 'FLAT' },
  { code: 'EARLYBIRD', description: '10% off for those who file early', discountValue: 10, discountType: 'PERCENTAGE' },
  { code: 'TEAM50', description: '₹ 50 off for employees of partner firms', discountValue: 50, discountType: 'FLAT' },
];

export const coupons = COUPONS.map((coupon) => ({ ...coupon, maxDiscountValue: null, expiry: null }));

const paise = (amount: number) => Math.round(amount * 100) / 100;

export interface CouponRequest {
  /** Empty for none. */
  coupon: string;
  defaultCouponApplied: boolean;
}

/** Subtracts the coupon, then adds the tax. An unknown code changes nothing and returns an error text. */
export function priceOf(listPrice: number, { coupon, defaultCouponApplied }: CouponRequest) {
  const found = coupon ? COUPONS.find(({ code }) => code === coupon.toUpperCase()) : undefined;
  const applied = found ?? (defaultCouponApplied && !coupon ? COUPONS[0] : undefined);
  const discount = !applied
    ? 0
    : applied.discountType === 'PERCENTAGE'
      ? (listPrice * applied.discountValue) / 100
      : applied.discountValue;
  const discounted = listPrice - discount;
  return {
    listPrice,
    discountedPrice: applied ? paise(discounted) : null,
    tax: paise(discounted * GST),
    totalAmount: paise(discounted * (1 + GST)),
    planAmount: listPrice,
    couponError: coupon && !found ? 'This coupon is not valid for your plan' : null,
  };
}
