import type { GetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import { currentFolioMode } from '@/app/destinations/folioMode';
import type { Navigation } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { InvestmentType } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { logError } from '@/services/errors';
import type { CartContextValue } from './CartContext';
import { buildFundCart, type Cart, isVirtualFolio, NOT_SOLD } from './cart';

/** The parameters of the invest screen for a single fund. */
export interface FundInvestmentDetailsParams {
  allowedSipDates: unknown[];
  refType: 'V2';
  productId?: string;
  productName?: string;
  isVirtualInvestment: 0 | 1;
  /** What is bought. Without it, the screen uses the stored cart. */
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

/** Starts the purchase of a fund: replaces the stored cart and opens the invest screen. */
export function openInvestScreen(
  navigation: Pick<Navigation, 'navigate'>,
  { updateCart }: Pick<CartContextValue, 'updateCart'>,
  cart: Cart,
): void {
  // The screen receives the cart as a parameter, so a failed write only matters after a restart.
  updateCart(cart).catch((error) => logError(error, { message: 'cart not stored' }));
  navigateToInvestmentDetailsScreen(navigation, cart.allowedSipDates, String(cart.productId), cart.name, cart);
}

/**
 * For "Invest more" and "Repeat Order": puts the fund into the cart and opens the invest screen, which starts with the
 * fund's minimum, not with `investmentAmount`. Whether real or practice money is invested depends on the current page.
 */
export function investClickHandlerFund(
  cartContext: Pick<CartContextValue, 'updateCart'>,
  fundDetail: GetFundDetailForTheUserQuery,
  type: InvestmentType,
  investmentAmount: number,
  navigation: Pick<Navigation, 'navigate'>,
): void {
  const { investmentProducts: product, hasUserInvestedOnFund, existingSip } = fundDetail;
  if (!product) return;
  const folioType = currentFolioMode();
  if (!product.enabled && folioType === 'real') {
    toast.show({ text: NOT_SOLD, duration: 5000 });
    return;
  }
  const terms = {
    ...product,
    name: product.fundName,
    isNfo: product.nfo,
    monthlyPrimeSipEnabled: product.monthlyPrimeSipEnabled && type === InvestmentType.PRIME_SIP_MF,
  };
  const cart = buildFundCart(terms, { type, investmentAmount, folioType, hasUserInvestedOnFund, existingSip });
  openInvestScreen(navigation, cartContext, cart);
}
