import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/quiet';
import { expect, type Journey } from './journey';
import { openScreen, type ScreenName } from './screens';

/** The frame around each screen. */
export const FRAMES = '[data-testid^="screen "]';

export interface ScreenVisit {
  /** The name that problems are listed under. */
  name: string;
  route: ScreenName;
  params: object;
  /** Buttons to press there first, such as one that opens a sheet. */
  presses?: (string | RegExp)[];
}

/** The key of the visible screen once it has loaded; empty during a transition and while something is loading. */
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

/** These lead to another screen by themselves, which is read instead. */
const LEAD_ON: Partial<Record<ScreenName, ScreenName>> = {
  REDEMPTION_ESTIMATE: 'REDEMPTION_V2_ROUTE',
  RECOMMENDATION_LOADER_SCREEN: 'MF_CATEGORY_LISTING_SCREEN',
  IMPORT_FUNDS_PROCESSING: 'IMPORT_FUNDS_TRACKER',
};

async function press(page: Page, words: string | RegExp): Promise<void> {
  const named = (role: 'button' | 'menuitem' | 'tab') =>
    page.getByRole(role, { name: words, exact: typeof words === 'string' });
  await named('button')
    .or(named('menuitem'))
    .or(named('tab'))
    .filter({ visible: true })
    .last()
    .click({ timeout: 5000 });
}

/** The parameters may no longer fit what the screen or the server expects, or the screen throws an error. */
const notLoaded = (page: Page): Promise<string[]> =>
  page
    .getByText(/could not (be )?load|^oh no!$/i)
    .filter({ visible: true })
    .allInnerTexts();

/** Opens one screen after the other in the running app, and expects that `read` finds no problem on any of them. */
export async function visitAll<One extends ScreenVisit>(
  page: Page,
  journey: Journey,
  asked: readonly One[],
  read: (asked: One) => Promise<string[]>,
  { person, theme = 'light' }: { person?: string; theme?: 'light' | 'dark' } = {},
) {
  const quiet = watchRequests(page);
  const problems: Record<string, string[]> = {};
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
  for (const one of asked) {
    const { name, route, params, presses = [] } = one;
    await openScreen(journey, route, params);
    const found = await stands(name, route)
      .then(quiet)
      .then(() => stands(name, route))
      .then(async () => {
        for (const words of presses) await press(page, words);
        if (presses.length > 0) await quiet();
      })
      .then(async () => [...(await notLoaded(page)), ...(await read(one))])
      .catch((error: Error) => [error.message]);
    if (found.length > 0) problems[name] = found;
    last = await inView(page);
    // A sheet would also cover the next screen.
    if (await page.getByRole('dialog').filter({ visible: true }).count()) await start();
  }
  expect(problems).toEqual({});
}
