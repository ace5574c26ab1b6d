import type { ApolloClient } from '@apollo/client';
import { deepLinkUrl } from '@/api/localState';
import { onCardClicked } from '@/app/cardActions';
import type { Navigation } from '@/app/navigation/types';
import {
  navigateToCreateMandate,
  navigateToFundPage,
  navigateToInvestmentDetailsScreen,
  navigateToPersonalDetailsScreen,
} from '@/app/openers';
import type { Cart } from '@/invest/cart';
import { ProductType } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { CART } from '@/names/storageKeys';
import { storeReview } from '@/platform/storeReview';
import { logError } from '@/services/errors';
import { isAndroid } from '@/services/platformChecks';
import { retrieveData } from '@/services/storage';
import type { Destination } from './linkRules';

/** What links need of the main screen, within which they are followed. */
export interface LinkHost {
  navigation: Navigation;
  client: ApolloClient;
  openTab(tab: number, view?: string): void;
  isAccountVerified(): boolean;
  warmUpFiling(): void;
}

async function openFundOfIsin({ client, navigation }: LinkHost, isin: string) {
  const { GetInvestmentProductFromIsinCodeDocument: query } = await import('@/funds/documents.generated');
  const { data } = await client.query({ query, variables: { isinCode: isin } });
  const fund = data?.investmentProductFromIsinCode?.[0];
  if (fund?.productId) navigateToFundPage(navigation, fund.productId, fund.fundName ?? undefined);
}

async function openFundList({ navigation }: LinkHost, type: string) {
  const { fundTypes } = await import('@/names/fundTypes');
  const fundType = fundTypes.find(({ title }) => title === type);
  if (fundType) navigation.push(RouteNames.FUNDLIST_ROUTE, { fundType });
}

async function openCart({ navigation }: LinkHost) {
  const cart = JSON.parse((await retrieveData(CART)) || 'null') as Cart | null;
  // A pack is put together on its own page; the invest screen is for one fund.
  if (cart?.productType === ProductType.PACK) {
    navigation.navigate(RouteNames.PACK_ROUTE, { packId: cart.productId, packName: cart.name });
  } else if (cart) {
    await navigateToInvestmentDetailsScreen(navigation, []);
  }
}

async function openFiling({ navigation, warmUpFiling }: LinkHost, word: string | undefined) {
  warmUpFiling();
  const { workflowMapForDeepLinks } = await import('@/names/canvases');
  navigation.navigate(RouteNames.FILING_ROUTE, { initialRoute: workflowMapForDeepLinks.get(word ?? '') });
}

function openBankVerification({ navigation, isAccountVerified }: LinkHost) {
  if (isAccountVerified()) return navigation.navigate(RouteNames.ACCOUNT_DETAILS_ROUTE);
  navigation.navigate(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
    doPennyDrop: false,
    mode: 'rectify-details',
    origin: 'purchase',
    fromScreen: 'main-deeplink',
  });
}

async function open(destination: Destination, host: LinkHost): Promise<void> {
  const { navigation } = host;
  switch (destination.to) {
    case 'screen':
      return navigation[destination.stacked ? 'push' : 'navigate'](destination.route, destination.params);
    case 'tab':
      host.openTab(destination.tab, destination.view);
      if (destination.opening) navigation.navigate(destination.opening.route, destination.opening.params);
      return;
    case 'fund':
      return navigateToFundPage(navigation, destination.fundId);
    case 'fundOfIsin':
      return openFundOfIsin(host, destination.isin);
    case 'fundList':
      return openFundList(host, destination.type);
    case 'filing':
      return openFiling(host, destination.canvas);
    case 'card':
      return onCardClicked(navigation, 'NEXT_SCREEN', { screen: destination.screen });
    case 'passwordReset':
      // The stack of visitors takes it from there.
      deepLinkUrl.write(destination.link);
      return navigation.navigate(RouteNames.AUTH_ROUTE);
    case 'personalDetails':
      return navigateToPersonalDetailsScreen(navigation);
    case 'createMandate':
      return navigateToCreateMandate(navigation);
    case 'cart':
      return openCart(host);
    case 'bankVerification':
      return openBankVerification(host);
    case 'storePage':
      return isAndroid() ? storeReview.openStorePage() : undefined;
    case 'nowhere':
      return;
  }
}

/** Opens at most one place; what cannot be opened is reported and leaves the user where they are. */
export const openDestination = (destination: Destination, host: LinkHost) =>
  open(destination, host).catch((error) => logError(error, { message: 'link', to: destination.to }));
