import type { GetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import { currentFolioMode } from '@/app/destinations/folioMode';
import type { Navigation } from '@/app/navigation/types';
import { InvestmentType } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import type { CartContextValue } from './CartContext';
import { buildFundCart, NOT_SOLD } from './cart';
import { openInvestScreen } from './openInvestScreen';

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
    monthlyPrimeSipEnabled: type === InvestmentType.PRIME_SIP_MF,
  };
  const cart = buildFundCart(terms, { type, investmentAmount, folioType, hasUserInvestedOnFund, existingSip });
  openInvestScreen(navigation, cartContext, cart);
}
