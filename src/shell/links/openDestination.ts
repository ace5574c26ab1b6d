import type { ApolloClient } from '@apollo/client';
import { policyIfFresh } from '@/api/answerTimes';
import { deepLinkUrl } from '@/api/localState';
import { onCardClicked } from '@/app/destinations/cardActions';
import {
  navigateToCreateMandate,
  navigateToFundPage,
  navigateToPersonalDetailsScreen,
} from '@/app/destinations/openers';
import { DASHBOARD_SCREENS } from '@/app/navigation/flow';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { routeRows } from '@/app/navigation/routeRows';
import { stayCheck } from '@/app/navigation/stayCheck';
import type { Destination as Screen } from '@/app/navigation/types';
import { openVisitorLink } from '@/auth/visitorLinks';
import type { Cart } from '@/invest/cart';
import { navigateToInvestmentDetailsScreen } from '@/invest/openInvestScreen';
import { ProductType } from '@/names/enums';
import { type RouteName, RouteNames } from '@/names/routes';
import { AUTH_KEY, CART } from '@/names/storageKeys';
import { storeReview } from '@/platform/storeReview';
import { logError } from '@/services/errors';
import { isAndroid } from '@/services/platformChecks';
import { retrieveData } from '@/services/storage';
import { TABS } from '../main/tabs';
import type { Destination } from './linkRules';

/** What links need from the main screen, which follows them. */
export interface LinkHost {
  client: ApolloClient;
  openTab(tab: number, view?: string): void;
  warmUpFiling(): void;
}

/**
 * The navigation for one link. A link can be tapped on any screen, also above a half-filled form, so it always pushes a
 * new screen. It does nothing if the user has navigated elsewhere while the link was looked up. Above the practice
 * portfolio, too, it leads to real money, unless its screen is about practice money itself.
 */
function linkNavigation() {
  const hasStayed = stayCheck();
  const push = ((name: RouteName, params?: object) => {
    const folioType = routeRows.get(name)?.folioType ?? 'real';
    if (hasStayed()) rootNavigation.push(name, { ...params, folioType });
  }) as typeof rootNavigation.push;
  return { push, hasStayed };
}
type LinkNavigation = ReturnType<typeof linkNavigation>;

/** For openers that screens use, too: their `navigate` would return to an open screen, but a link pushes a new one. */
const alwaysStacking = ({ push }: LinkNavigation) => ({ push, navigate: push });

async function openFundOfIsin(navigation: LinkNavigation, { client }: LinkHost, isin: string) {
  const { GetInvestmentProductFromIsinCodeDocument: query } = await import('@/api/documents/products.generated');
  const variables = { isinCode: isin };
  const { data } = await client.query({ query, variables, fetchPolicy: policyIfFresh(query, variables) });
  const fund = data?.investmentProductFromIsinCode?.[0];
  if (fund?.productId) navigateToFundPage(navigation, fund.productId, fund.fundName ?? undefined);
}

async function openFundList(navigation: LinkNavigation, type: string) {
  const { fundTypes } = await import('@/names/fundTypes');
  const fundType = fundTypes.find(({ title }) => title === type);
  if (fundType) navigation.push(RouteNames.FUNDLIST_ROUTE, { fundType });
}

async function openCart(navigation: LinkNavigation) {
  const cart = JSON.parse((await retrieveData(CART)) || 'null') as Cart | null;
  // A pack is put together on its own page; the invest screen is for one fund.
  if (cart?.productType === ProductType.PACK) {
    navigation.push(RouteNames.PACK_ROUTE, { packId: cart.productId, packName: cart.name });
  } else if (cart) {
    await navigateToInvestmentDetailsScreen(alwaysStacking(navigation), [], undefined, undefined, cart);
  }
}

async function openFiling(navigation: LinkNavigation, { warmUpFiling }: LinkHost, word: string | undefined) {
  warmUpFiling();
  const { workflowMapForDeepLinks } = await import('@/names/canvases');
  navigation.push(RouteNames.FILING_ROUTE, { initialRoute: workflowMapForDeepLinks.get(word ?? '') });
}

/** Pushes the first step of the profile set-up. Each later step replaces the one before it. */
async function openProfileSetUp({ hasStayed }: LinkNavigation, { client }: LinkHost) {
  const { GetUserDetailsDocument: query } = await import('@/api/documents/account.generated');
  const { userWorkFlowHandler } = await import('@/onboarding/userDetailsWorkflow');
  // Details that were filled in on another device are not asked for again.
  const { data } = await client.query({ query, fetchPolicy: 'network-only' });
  if (hasStayed()) await userWorkFlowHandler({ ...rootNavigation, navigate: rootNavigation.push }, data);
}

/** The cache may be older than the mail with this link. The screen asks the server, and leads on if all is well. */
const openBankVerification = (navigation: LinkNavigation) =>
  navigation.push(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
    doPennyDrop: false,
    mode: 'rectify-details',
    origin: 'purchase',
    fromScreen: 'main-deeplink',
  });

const TAB_SCREENS: Record<number, Screen> = {
  [TABS.taxCenter]: [RouteNames.TAX_CENTER_ROUTE],
  [TABS.mutualFunds]: [RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE],
};

async function openPasswordReset(link: string) {
  if (await retrieveData(AUTH_KEY)) {
    // The link contains a token, and the cache is stored on the device.
    deepLinkUrl.write('');
    openVisitorLink(link, rootNavigation);
  } else {
    // `VisitorLinks` opens it from there.
    deepLinkUrl.write(link);
    rootNavigation.navigate(RouteNames.AUTH_ROUTE);
  }
}

/** If a screen covers the tabs, the content of the tab is opened as a screen of its own. */
function openTab(
  navigation: LinkNavigation,
  { tab, view, opening }: Extract<Destination, { to: 'tab' }>,
  host: LinkHost,
) {
  const isCovered = rootNavigation.current()?.name !== RouteNames.MAIN_ROUTE;
  host.openTab(tab, view);
  const screen = view ? DASHBOARD_SCREENS[view] : TAB_SCREENS[tab];
  if (opening) navigation.push(opening.route, opening.params);
  else if (isCovered && screen) navigation.push(...screen);
}

async function open(destination: Destination, host: LinkHost): Promise<void> {
  const navigation = linkNavigation();
  switch (destination.to) {
    case 'screen':
      return navigation.push(destination.route, destination.params);
    case 'tab':
      return openTab(navigation, destination, host);
    case 'fund':
      return navigateToFundPage(navigation, destination.fundId);
    case 'fundOfIsin':
      return openFundOfIsin(navigation, host, destination.isin);
    case 'fundList':
      return openFundList(navigation, destination.type);
    case 'filing':
      return openFiling(navigation, host, destination.canvas);
    case 'card':
      return onCardClicked(alwaysStacking(navigation), 'NEXT_SCREEN', { screen: destination.screen });
    case 'passwordReset':
      return openPasswordReset(destination.link);
    case 'personalDetails':
      return navigateToPersonalDetailsScreen(alwaysStacking(navigation));
    case 'profileSetUp':
      return openProfileSetUp(navigation, host);
    case 'createMandate':
      return navigateToCreateMandate(alwaysStacking(navigation));
    case 'cart':
      return openCart(navigation);
    case 'bankVerification':
      return openBankVerification(navigation);
    case 'storePage':
      return isAndroid() ? storeReview.openStorePage() : undefined;
    case 'nowhere':
      return;
  }
}

/** Opens a destination. An error is reported, and the user stays where they are. */
export const openDestination = (destination: Destination, host: LinkHost) =>
  open(destination, host).catch((error) => logError(error, { message: 'link', to: destination.to }));
