import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';
import { watchRequests } from '../scripts/quiet';
import { Canvases, type CanvasName } from '../src/names/canvases';
import { stacks } from '../src/shell/stacks';
import { expect, type Journey, test } from './journey';
import { arrangeScreens, INVESTOR, type ScreenName } from './screens';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');
const SERIOUS = ['serious', 'critical'];
/** The dark theme differs in its colours alone. */
const RULES = { light: ['wcag2a', 'wcag2aa'], dark: ['color-contrast'] };
const FRAMES = '[data-testid^="screen "]';

interface Asked {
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

/** What keeps somebody from reading or using the screen in view. */
async function complaintsOf(page: Page, rules: string[]): Promise<string[]> {
  await page.evaluate(AXE);
  const { violations } = await page.evaluate(
    ([frames, runOnly]) => {
      const covered = [...document.querySelectorAll(frames)].filter(
        (frame) => !frame.checkVisibility({ visibilityProperty: true }),
      );
      const { axe } = window as unknown as {
        axe: { run(where: { exclude: Element[] }, options: RunOptions): Promise<AxeResults> };
      };
      // Browsers let the keyboard into whatever scrolls by themselves.
      const rules = { 'scrollable-region-focusable': { enabled: false } };
      return axe.run({ exclude: covered }, { runOnly, rules, resultTypes: ['violations'] });
    },
    [FRAMES, rules] as const,
  );
  return violations
    .filter(({ impact }) => SERIOUS.includes(impact ?? ''))
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, failureSummary }) => `${id}: ${html.slice(0, 200)} ${failureSummary}`),
    );
}

/** Reads again what complains, since a page that fades in is pale for a second. */
async function lastingComplaintsOf(page: Page, rules: string[]): Promise<string[]> {
  const first = await complaintsOf(page, rules);
  if (first.length === 0) return first;
  await page.waitForTimeout(1500);
  return complaintsOf(page, rules);
}

/** These lead on by themselves, to a screen that is read in their place. */
const LEAD_ON: Partial<Record<ScreenName, ScreenName>> = {
  REDEMPTION_ESTIMATE: 'REDEMPTION_V2_ROUTE',
  RECOMMENDATION_LOADER_SCREEN: 'MF_CATEGORY_LISTING_SCREEN',
  IMPORT_FUNDS_PROCESSING: 'IMPORT_FUNDS_TRACKER',
};

/** Opens one screen after the other in the running app, and reads each once it has loaded. */
async function readAll(page: Page, journey: Journey, theme: keyof typeof RULES, asked: Asked[], person?: string) {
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
    await journey.open(route, params);
    const found = await stands(name, route)
      .then(quiet)
      .then(() => stands(name, route))
      .then(() => lastingComplaintsOf(page, RULES[theme]))
      .catch((error: Error) => [error.message]);
    if (found.length > 0) complaints[name] = found;
    last = await inView(page);
    // A sheet would lie over the next screen too.
    if (await page.getByRole('dialog').filter({ visible: true }).count()) await start();
  }
  expect(complaints).toEqual({});
}

/** Shows a spinner and nothing else for as long as it is open. */
const ONLY_WAITS: ScreenName = 'CHECKOUT_ROUTE';
const forVisitors = stacks.AUTH_ROUTE.filter((name) => !stacks.APP_ROUTE.includes(name as never));
const others = [...new Set<ScreenName>(Object.values(stacks).flat())].filter(
  (name) => name !== ONLY_WAITS && !forVisitors.includes(name as never),
);
/** They belong to a step that is under way, and close where there is none. */
const WITHIN_A_STEP: CanvasName[] = [
  Canvases.addClientVerifyOTP,
  Canvases.registerClientVerifyOTP,
  Canvases.efilingErrors,
];
const canvases = Object.values(Canvases).filter((name) => !WITHIN_A_STEP.includes(name));
const PARTS = 6;

for (const theme of ['light', 'dark'] as const) {
  test(`whoever has no session can read and use every screen, ${theme}`, async ({ page, journey }) => {
    const params = await arrangeScreens(journey);
    const asked = forVisitors.map((route) => ({ name: route, route, params: params[route] }));
    await readAll(page, journey, theme, asked);
  });
  for (let part = 0; part < PARTS; part += 1) {
    test(`everybody can read and use every screen, ${theme}, part ${part + 1} of ${PARTS}`, async ({
      page,
      journey,
    }) => {
      test.setTimeout(300_000);
      const params = await arrangeScreens(journey);
      const asked = [
        ...others.map((route) => ({ name: route, route, params: params[route] })),
        ...canvases.map((name) => ({ name, route: 'FILING_ROUTE' as const, params: { initialRoute: name } })),
      ];
      const mine = asked.filter((_, index) => index % PARTS === part);
      await readAll(page, journey, theme, mine, INVESTOR);
    });
  }
}
