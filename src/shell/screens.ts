import type { RouteRow } from '@/app/navigation/types';
import { HomeFeed } from '@/home/feedOfHome';
import { type RouteName, RouteNames } from '@/names/routes';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import { Loader } from '@/ui/kit/Loader';
import { loadedLater } from '@/ui/kit/loadedLater';
import { NotLoaded, NotLoadedPage } from './NotLoaded';
import { rows } from './routes';
import { ScreenWaiting } from './ScreenWaiting';

/** Shown while a screen's code is loading, or has failed to load. A screen with its own header gets a back button. */
const fallbacksFor = ({ title, hasNoHeader }: RouteRow) => ({
  Waiting: title !== undefined || hasNoHeader ? Loader : ScreenWaiting,
  Failed: title === undefined ? NotLoadedPage : NotLoaded,
});

/** Each route name with its screen, whose code is loaded when it is first rendered. */
const screens = new Map(
  Object.entries(rows).map(([name, row]) => [
    name,
    { title: row.title, Screen: loadedLater(row.screen, fallbacksFor(row)) },
  ]),
);

export const findRoute = (name: RouteName) => screens.get(name);

/** Loads the code of a screen before it is opened, so that it is rendered at once. */
export const loadScreen = async (name: RouteName): Promise<void> => findRoute(name)?.Screen.preload();

/** Begins to load the screen that a start most likely leads to, while the session is still being read. */
export async function preloadFirstScreen(): Promise<void> {
  const token = await retrieveData(AUTH_KEY);
  if (!token) return loadScreen(RouteNames.ONBOARDING_CAROUSEL_ROUTE);
  // A signed-in user looks at their portfolio first, which is part of the feed.
  await Promise.all([loadScreen(RouteNames.MAIN_ROUTE), HomeFeed.preload()]);
}
