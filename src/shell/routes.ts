import { type ComponentType, lazy } from 'react';
import { routes as account } from '@/account/routes';
import type { RouteRow } from '@/app/navigation/types';
import { routes as auth } from '@/auth/routes';
import { routes as bank } from '@/bank/routes';
import { routes as filing } from '@/filing/routes';
import { routes as funds } from '@/funds/routes';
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
import { routes as virtual } from '@/virtual/routes';
import type { MainRouteParams } from './main/useTabs';
import { NotLoaded } from './NotLoaded';
import type { WebScreenParams } from './web/WebViewScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.MAIN_ROUTE]: MainRouteParams;
    [RouteNames.WEB_SCREEN]: WebScreenParams;
  }
}

const own: RouteRow[] = [
  { name: RouteNames.MAIN_ROUTE, screen: () => import('./main/Main') },
  { name: RouteNames.WEB_SCREEN, screen: () => import('./web/WebViewScreen') },
];

const rows = new Map<RouteName, RouteRow>(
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
    .map((row) => [row.name, row]),
);

const screens = new Map<RouteName, ComponentType>();

/** A screen that did not arrive, as on a phone without a network, is asked for again when it is drawn anew. */
const load = ({ name, screen }: RouteRow) =>
  screen().catch((failure) => {
    screens.delete(name);
    console.warn(`The screen ${name} could not be loaded.`, failure);
    return { default: NotLoaded };
  });

/** The row of a route with its screen, whose code is loaded when it is first drawn. */
export function findRoute(name: RouteName) {
  const row = rows.get(name);
  if (!row) return undefined;
  const Screen = screens.get(name) ?? lazy(() => load(row));
  screens.set(name, Screen);
  return { title: row.title, Screen };
}

/**
 * Loads a screen before it is opened, so that it is drawn at once. One that loads while it is drawn shows a spinner
 * first, which React then leaves there for 300 ms even if the screen is ready.
 */
export async function loadScreen(name: RouteName): Promise<void> {
  const loaded = await rows.get(name)?.screen();
  if (loaded && !screens.has(name)) screens.set(name, loaded.default);
}

/** Begins to load the screen that a start most likely leads to, while the session is still being read. */
export async function preloadFirstScreen(): Promise<void> {
  const token = await retrieveData(AUTH_KEY);
  await loadScreen(token ? RouteNames.MAIN_ROUTE : RouteNames.ONBOARDING_CAROUSEL_ROUTE);
}
