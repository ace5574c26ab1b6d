import type { Navigation } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { logError } from '@/services/errors';
import type { CartContextValue } from './CartContext';
import { type Cart, isVirtualFolio } from './cart';

/** What the invest screen of a single fund is opened with. */
export interface FundInvestmentDetailsParams {
  allowedSipDates: unknown[];
  refType: 'V2';
  productId?: string;
  productName?: string;
  isVirtualInvestment: 0 | 1;
  /** What is bought there; without it, what is stored. */
  cart?: Cart;
}

export async function navigateToInvestmentDetailsScreen(
  navigation: Pick<Navigation, 'navigate'>,
  allowedSipDates: unknown[],
  productId?: string,
  productName?: string,
  cart?: Cart,
) {
  const isVirtualInvestment = isVirtualFolio(cart) ? 1 : 0;
  const params: FundInvestmentDetailsParams = {
    allowedSipDates,
    refType: 'V2',
    productId,
    productName,
    isVirtualInvestment,
    cart,
  };
  navigation.navigate(RouteNames.FUND_INVESTMENT_DETAILS_SCREEN, params);
}

/** Begins the purchase of a fund: it takes the place of the stored one, and its invest screen opens. */
export function openInvestScreen(
  navigation: Pick<Navigation, 'navigate'>,
  { updateCart }: Pick<CartContextValue, 'updateCart'>,
  cart: Cart,
): void {
  // The invest screen has its cart already; only a restart would miss it.
  updateCart(cart).catch((error) => logError(error, { message: 'cart not stored' }));
  navigateToInvestmentDetailsScreen(navigation, cart.allowedSipDates, String(cart.productId), cart.name, cart);
}
