import type { GetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import type { Navigation } from '@/app/navigation/types';
import { navigateToInvestmentDetailsScreen } from '@/app/openers';
import { InvestmentType } from '@/names/schemaEnums';
import { logError } from '@/services/errors';
import type { CartContextValue } from './CartContext';
import { buildFundCart, type FolioType } from './cart';

/** "Invest more" and "repeat": puts the fund into the cart and opens the invest screen. */
export function investClickHandlerFund(
  { updateCart }: Pick<CartContextValue, 'updateCart'>,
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
  // The invest screen reads the cart from memory; only a restart would miss it.
  updateCart(cart).catch((error) => logError(error, { message: 'cart not stored' }));
  navigateToInvestmentDetailsScreen(
    navigation,
    [product.allowedSipDates],
    String(product.productId),
    product.fundName,
    folioType === 'virtual',
  );
}
