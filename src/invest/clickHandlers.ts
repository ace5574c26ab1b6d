import type { Navigation } from '@/app/navigation/types';
import { navigateToInvestmentDetailsScreen } from '@/app/openers';
import type { GetFundDetailForTheUserQuery } from '@/funds/documents.generated';
import { CollectionTargets } from '@/names/constants';
import { type RouteName, RouteNames } from '@/names/routes';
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
  navigateToInvestmentDetailsScreen(navigation, [product.allowedSipDates], String(product.productId), product.fundName);
}

const COLLECTION_SCREENS = new Map<string | null | undefined, RouteName>([
  [CollectionTargets.NFO_LIST, RouteNames.NFO_LISTING_SCREEN],
  [CollectionTargets.SOCIAL_LABEL, RouteNames.SOCIAL_LABELS_ROUTE],
]);

export const ClickHandlers = {
  collections: {
    /** Opens what a card of a fund collection stands for. */
    onCollectionClicked(
      navigation: Pick<Navigation, 'navigate'>,
      selectedId: string | number | undefined,
      target?: string | null,
    ): void {
      const screen = COLLECTION_SCREENS.get(target);
      if (screen) navigation.navigate(screen);
      else navigation.navigate(RouteNames.COLLECTIONS_FUNDS_LISTING_SCREEN, { selectedId });
    },
  },
};
