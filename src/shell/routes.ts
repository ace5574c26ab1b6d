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

const shellRoutes: RouteRow[] = [
  { name: RouteNames.MAIN_ROUTE, screen: () => import('./main/Main'), hasNoHeader: true },
  { name: RouteNames.WEB_SCREEN, screen: () => import('./web/WebViewScreen') },
];

/** Shown while a screen's code is loading, or has failed to load. A screen with its own header gets a back button. */
const fallbacksFor = ({ title, hasNoHeader }: RouteRow) => ({
  Waiting: title !== undefined || hasNoHeader ? Loader : ScreenWaiting,
  Failed: NotLoaded,
});

/** Each route name with its screen, whose code is loaded when it is first rendered. */
const routes = new Map(
  [
    shellRoutes,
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
    .map((row) => [row.name as RouteName, { title: row.title, Screen: loadedLater(row.screen, fallbacksFor(row)) }]),
);

export const findRoute = (name: RouteName) => routes.get(name);

/** Loads the code of a screen before it is opened, so that it is rendered at once. */
export const loadScreen = async (name: RouteName): Promise<void> => findRoute(name)?.Screen.preload();

/** Begins to load the screen that a start most likely leads to, while the session is still being read. */
export async function preloadFirstScreen(): Promise<void> {
  const token = await retrieveData(AUTH_KEY);
  if (!token) return loadScreen(RouteNames.ONBOARDING_CAROUSEL_ROUTE);
  // A signed-in user looks at their portfolio first, which is part of the feed.
  await Promise.all([loadScreen(RouteNames.MAIN_ROUTE), HomeFeed.preload()]);
}
