import type { ApolloClient } from '@apollo/client';
import { policyIfFresh } from '@/api/answerTimes';
import { deepLinkUrl } from '@/api/localState';
import { onCardClicked } from '@/app/destinations/cardActions';
import {
  navigateToCreateMandate,
  navigateToFundPage,
  navigateToPersonalDetailsScreen,
} from '@/app/destinations/openers';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { stayCheck } from '@/app/navigation/stayCheck';
import { openVisitorLink } from '@/auth/visitorLinks';
import type { Cart } from '@/invest/cart';
import { navigateToInvestmentDetailsScreen } from '@/invest/openInvestScreen';
import { ProductType } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { AUTH_KEY, CART } from '@/names/storageKeys';
import { storeReview } from '@/platform/storeReview';
import { logError } from '@/services/errors';
import { isAndroid } from '@/services/platformChecks';
import { retrieveData } from '@/services/storage';
import { TABS } from '../main/tabs';
import type { DashboardView, Destination } from './linkRules';

/** What links need of the main screen, within which they are followed. */
export interface LinkHost {
  client: ApolloClient;
  openTab(tab: number, view?: string): void;
  warmUpFiling(): void;
}

/**
 * A link may be tapped anywhere: it opens above whatever is there, half-filled forms among it. Whoever has gone on
 * while it was being looked up no longer waits for it.
 */
function aboveAll() {
  const hasStayed = stayCheck();
  const push = ((...screen: Parameters<typeof rootNavigation.push>) => {
    if (hasStayed()) rootNavigation.push(...screen);
  }) as typeof rootNavigation.push;
  return { push, hasStayed };
}
type Above = ReturnType<typeof aboveAll>;

/** For openers that screens share: where these would return to an open screen, a link stacks a new one. */
const alwaysStacking = ({ push }: Above) => ({ push, navigate: push });

async function openFundOfIsin(above: Above, { client }: LinkHost, isin: string) {
  const { GetInvestmentProductFromIsinCodeDocument: query } = await import('@/api/documents/products.generated');
  const variables = { isinCode: isin };
  const { data } = await client.query({ query, variables, fetchPolicy: policyIfFresh(query, variables) });
  const fund = data?.investmentProductFromIsinCode?.[0];
  if (fund?.productId) navigateToFundPage(above, fund.productId, fund.fundName ?? undefined);
}

async function openFundList(above: Above, type: string) {
  const { fundTypes } = await import('@/names/fundTypes');
  const fundType = fundTypes.find(({ title }) => title === type);
  if (fundType) above.push(RouteNames.FUNDLIST_ROUTE, { fundType });
}

async function openCart(above: Above) {
  const cart = JSON.parse((await retrieveData(CART)) || 'null') as Cart | null;
  // A pack is put together on its own page; the invest screen is for one fund.
  if (cart?.productType === ProductType.PACK) {
    above.push(RouteNames.PACK_ROUTE, { packId: cart.productId, packName: cart.name });
  } else if (cart) {
    await navigateToInvestmentDetailsScreen(alwaysStacking(above), [], undefined, undefined, cart);
  }
}

async function openFiling(above: Above, { warmUpFiling }: LinkHost, word: string | undefined) {
  warmUpFiling();
  const { workflowMapForDeepLinks } = await import('@/names/canvases');
  above.push(RouteNames.FILING_ROUTE, { initialRoute: workflowMapForDeepLinks.get(word ?? '') });
}

/** The first step stacks; each later one takes the place of the one before it. */
async function openProfileSetUp({ hasStayed }: Above, { client }: LinkHost) {
  const { GetUserDetailsDocument: query } = await import('@/api/documents/account.generated');
  const { userWorkFlowHandler } = await import('@/onboarding/userDetailsWorkflow');
  // What was filled in elsewhere is not asked for again.
  const { data } = await client.query({ query, fetchPolicy: 'network-only' });
  if (hasStayed()) await userWorkFlowHandler({ ...rootNavigation, navigate: rootNavigation.push }, data);
}

/** What is known here may be older than the mail: the screen asks, and leads on to the account where nothing is wrong. */
const openBankVerification = (above: Above) =>
  above.push(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
    doPennyDrop: false,
    mode: 'rectify-details',
    origin: 'purchase',
    fromScreen: 'main-deeplink',
  });

const TAB_PAGES: Record<number, (above: Above) => void> = {
  [TABS.taxCenter]: (above) => above.push(RouteNames.TAX_CENTER_ROUTE),
  [TABS.mutualFunds]: (above) => above.push(RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE),
};
const DASHBOARD_PAGES: Record<DashboardView, (above: Above) => void> = {
  Investments: (above) => above.push(RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS, { isVirtualInvestment: 0 }),
  SIPs: (above) => above.push(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS, {}),
  Orders: (above) => above.push(RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS),
  portfolioAnalysis: (above) => above.push(RouteNames.PORTFOLIO_DASHBOARD_ANALYSIS),
};

async function openPasswordReset(link: string) {
  if (await retrieveData(AUTH_KEY)) {
    // It carries a token, and the cache outlives the app.
    deepLinkUrl.write('');
    openVisitorLink(link, rootNavigation);
  } else {
    // The stack of visitors takes it from there.
    deepLinkUrl.write(link);
    rootNavigation.navigate(RouteNames.AUTH_ROUTE);
  }
}

/** Nobody sees the tabs while a screen covers them: what the tab shows then opens as a page of its own. */
function openTab(above: Above, { tab, view, opening }: Extract<Destination, { to: 'tab' }>, host: LinkHost) {
  const isCovered = rootNavigation.current()?.name !== RouteNames.MAIN_ROUTE;
  host.openTab(tab, view);
  if (opening) above.push(opening.route, opening.params);
  else if (isCovered) (view ? DASHBOARD_PAGES[view] : TAB_PAGES[tab])?.(above);
}

async function open(destination: Destination, host: LinkHost): Promise<void> {
  const above = aboveAll();
  switch (destination.to) {
    case 'screen':
      return above.push(destination.route, destination.params);
    case 'tab':
      return openTab(above, destination, host);
    case 'fund':
      return navigateToFundPage(above, destination.fundId);
    case 'fundOfIsin':
      return openFundOfIsin(above, host, destination.isin);
    case 'fundList':
      return openFundList(above, destination.type);
    case 'filing':
      return openFiling(above, host, destination.canvas);
    case 'card':
      return onCardClicked(alwaysStacking(above), 'NEXT_SCREEN', { screen: destination.screen });
    case 'passwordReset':
      return openPasswordReset(destination.link);
    case 'personalDetails':
      return navigateToPersonalDetailsScreen(alwaysStacking(above));
    case 'profileSetUp':
      return openProfileSetUp(above, host);
    case 'createMandate':
      return navigateToCreateMandate(alwaysStacking(above));
    case 'cart':
      return openCart(above);
    case 'bankVerification':
      return openBankVerification(above);
    case 'storePage':
      return isAndroid() ? storeReview.openStorePage() : undefined;
    case 'nowhere':
      return;
  }
}

/** Opens at most one place; what cannot be opened is reported and leaves the user where they are. */
export const openDestination = (destination: Destination, host: LinkHost) =>
  open(destination, host).catch((error) => logError(error, { message: 'link', to: destination.to }));
