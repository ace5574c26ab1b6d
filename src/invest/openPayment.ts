import type { Navigation } from '@/app/navigation/types';
import { type PaymentMethods, PaymentOrigin, ProductType } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import { logError } from '@/services/errors';
import { isSIP } from '@/services/fundUtils';
import { type Cart, isVirtualFolio } from './cart';

/**
 * Apart from `cart`, `paymentOrigin` and the preselected `paymentMethod`, these only describe the purchase in
 * analytics.
 */
export interface PaymentsRouteParams {
  /** What is paid for. Without it, the page uses the stored cart. */
  cart?: Cart;
  paymentOrigin: PaymentOrigin;
  label: string;
  investmentType: string | undefined;
  /** Empty for a one-time order. */
  sipDate: string;
  productId: number;
  productName: string;
  investmentAmount: number;
  paymentMethod?: PaymentMethods;
  packId?: number;
  packName?: string;
  fundId?: { id: number | string; amount: number }[];
}

const KIND_TEXTS: Partial<Record<InvestmentType, string>> = {
  [InvestmentType.LUMPSUM_MF]: 'Lumpsum',
  [InvestmentType.SIP_MF]: 'SIP',
  [InvestmentType.PRIME_SIP_MF]: 'SIP+',
};

/** For analytics: "Lumpsum", "SIP" or "SIP+". */
export const getInvestmentTypeText = (type: InvestmentType): string | undefined => KIND_TEXTS[type];

/** The only way to open the payment page. It refuses purchases with practice money, whichever screen they come from. */
export function openPayment(
  navigation: Pick<Navigation, 'navigate'>,
  cart: Cart,
  others: Partial<PaymentsRouteParams> = {},
): void {
  if (isVirtualFolio(cart)) {
    logError(new Error('A practice order was on its way to the payment page'));
    return;
  }
  const params: PaymentsRouteParams = {
    cart,
    paymentOrigin: cart.productType === ProductType.PACK ? PaymentOrigin.PACK_PAGE : PaymentOrigin.FUND_PAGE,
    label: 'PaymentMode',
    investmentType: getInvestmentTypeText(cart.type),
    sipDate: isSIP(cart.type) ? String(cart.sipDate) : '',
    productId: cart.productId,
    productName: cart.name,
    investmentAmount: cart.amount,
    ...others,
  };
  navigation.navigate(RouteNames.PAYMENTS_ROUTE, params);
}
