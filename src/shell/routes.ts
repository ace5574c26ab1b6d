import { routes as account } from '@/account/routes';
import type { RouteRow } from '@/app/navigation/types';
import { routes as auth } from '@/auth/routes';
import { routes as bank } from '@/bank/routes';
import { routes as filing } from '@/filing/routes';
import { routes as funds } from '@/funds/routes';
import { HomeFeed } from '@/home/feedOfHome';
import { routes as home } from '@/home/routes';
import { routes as imports } from '@/imports/routes';
import { routes as infoScreens } from '@/infoScreens/routes';
import { routes as invest } from '@/invest/routes';
import { routes as kyc } from '@/kyc/routes';
import { routes as mutualFunds } from '@/mutualFunds/routes';
import { type RouteName, RouteNames } from '@/names/routes';
import { AUTH_KEY } from '@/names/storageKeys';
import { routes as onboarding } from '@/onboarding/routes';
import { routes as packs } from '@/packs/routes';
import { routes as portfolio } from '@/portfolio/routes';
import { retrieveData } from '@/services/storage';
import { routes as tax } from '@/tax/routes';
import { Loader } from '@/ui/kit/Loader';
import { loadedLater } from '@/ui/kit/loadedLater';
import { routes as virtual } from '@/virtual/routes';
import type { MainRouteParams } from './main/useTabs';
import { NotLoaded } from './NotLoaded';
import { ScreenWaiting } from './ScreenWaiting';
import type { WebScreenParams } from './web/WebViewScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.MAIN_ROUTE]: MainRouteParams;
    [RouteNames.WEB_SCREEN]: WebScreenParams;
  }
}

const own: RouteRow[] = [
  { name: RouteNames.MAIN_ROUTE, screen: () => import('./main/Main'), hasNoHeader: true },
  { name: RouteNames.WEB_SCREEN, screen: () => import('./web/WebViewScreen') },
];

/** The way back stands there from the start where the screen itself will draw one. */
const meanwhile = ({ title, hasNoHeader }: RouteRow) => ({
  Waiting: title !== undefined || hasNoHeader ? Loader : ScreenWaiting,
  Failed: NotLoaded,
});

/** Each name with its screen, whose code is loaded when it is first drawn. */
const routes = new Map(
  [
    own,
    account,
    auth,
    bank,
    filing,
    funds,
    home,
    imports,
    infoScreens,
    invest,
    kyc,
    mutualFunds,
    onboarding,
    packs,
    portfolio,
    tax,
    virtual,
  ]
    .flat()
    .map((row) => [row.name as RouteName, { title: row.title, Screen: loadedLater(row.screen, meanwhile(row)) }]),
);

export const findRoute = (name: RouteName) => routes.get(name);

/** Loads a screen before it is opened, so that it is drawn at once. */
export const loadScreen = async (name: RouteName): Promise<void> => findRoute(name)?.Screen.preload();

/** Begins to load the screen that a start most likely leads to, while the session is still being read. */
export async function preloadFirstScreen(): Promise<void> {
  const token = await retrieveData(AUTH_KEY);
  if (!token) return loadScreen(RouteNames.ONBOARDING_CAROUSEL_ROUTE);
  // Whoever is signed in wants to see their money, which stands in the feed.
  await Promise.all([loadScreen(RouteNames.MAIN_ROUTE), HomeFeed.preload()]);
}
