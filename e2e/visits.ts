import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/quiet';
import { expect, type Journey } from './journey';
import { openScreen, type ScreenName } from './screens';

/** The frame around each screen. */
export const FRAMES = '[data-testid^="screen "]';

export interface Asked {
  /** What a complaint is filed under. */
  name: string;
  route: ScreenName;
  params: object;
}

/** The key of the screen that stands alone and has loaded; empty while one moves in or waits for what it shows. */
async function inView(page: Page): Promise<string> {
  return page.evaluate((frames) => {
    const isSeen = (element: Element) => {
      const { top, bottom, left, right } = element.getBoundingClientRect();
      const isWithin = top < innerHeight && bottom > 0 && left < innerWidth && right > 0;
      return isWithin && element.checkVisibility({ visibilityProperty: true });
    };
    const [shown, another] = [...document.querySelectorAll(frames)].filter(isSeen);
    const isWaiting = [...document.querySelectorAll('[role=progressbar]:not([aria-valuenow])')].some(isSeen);
    return !shown || another || isWaiting ? '' : (shown.getAttribute('data-testid') ?? '').replace('screen ', '');
  }, FRAMES);
}

/** These lead on by themselves, to a screen that is read in their place. */
const LEAD_ON: Partial<Record<ScreenName, ScreenName>> = {
  REDEMPTION_ESTIMATE: 'REDEMPTION_V2_ROUTE',
  RECOMMENDATION_LOADER_SCREEN: 'MF_CATEGORY_LISTING_SCREEN',
  IMPORT_FUNDS_PROCESSING: 'IMPORT_FUNDS_TRACKER',
};

/** Opens one screen after the other in the running app, and expects that whoever reads each finds no fault. */
export async function visitAll(
  page: Page,
  journey: Journey,
  asked: Asked[],
  read: (name: string) => Promise<string[]>,
  { person, theme = 'light' }: { person?: string; theme?: 'light' | 'dark' } = {},
) {
  const quiet = watchRequests(page);
  const complaints: Record<string, string[]> = {};
  let last = '';
  const stands = (name: string, route: ScreenName) =>
    expect
      .poll(async () => {
        const key = await inView(page);
        return key !== last && key.startsWith(`${LEAD_ON[route] ?? route}-`) ? 'in view' : key;
      }, name)
      .toBe('in view');
  const start = async (who?: string) => {
    await journey.start(who);
    await journey.sandbox.ask('theme', { theme });
  };
  await start(person);
  for (const { name, route, params } of asked) {
    await openScreen(journey, route, params);
    const found = await stands(name, route)
      .then(quiet)
      .then(() => stands(name, route))
      .then(() => read(name))
      .catch((error: Error) => [error.message]);
    if (found.length > 0) complaints[name] = found;
    last = await inView(page);
    // A sheet would lie over the next screen too.
    if (await page.getByRole('dialog').filter({ visible: true }).count()) await start();
  }
  expect(complaints).toEqual({});
}
