import type { GetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import type { Navigation } from '@/app/navigation/types';
import { InvestmentType } from '@/names/schemaEnums';
import type { CartContextValue } from './CartContext';
import { buildFundCart, type FolioType } from './cart';
import { openInvestScreen } from './openInvestScreen';

/** "Invest more" and "repeat": puts the fund into the cart and opens the invest screen. */
export function investClickHandlerFund(
  cartContext: Pick<CartContextValue, 'updateCart'>,
  fundDetail: GetFundDetailForTheUserQuery,
  type: InvestmentType,
  investmentAmount: number,
  navigation: Pick<Navigation, 'navigate'>,
  folioType: FolioType = 'real',
): void {
  const { investmentProducts: product, hasUserInvestedOnFund, existingSip } = fundDetail;
  if (!product) return;
  const terms = {
    ...product,
    name: product.fundName,
    isNfo: product.nfo,
    monthlyPrimeSipEnabled: type === InvestmentType.PRIME_SIP_MF,
  };
  const cart = buildFundCart(terms, { type, investmentAmount, folioType, hasUserInvestedOnFund, existingSip });
  openInvestScreen(navigation, cartContext, cart);
}
