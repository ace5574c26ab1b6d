import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';
import { addSystemBars, SYSTEM_BARS } from '../scripts/systemBars';
import { stacksOf } from '../src/app/navigation/routeRows';
import type { ScreenName } from '../src/app/navigation/types';
import { Canvases, type CanvasName } from '../src/names/canvases';
import { Color } from '../src/names/colors';
import { rows } from '../src/shell/routes';
import { getThemeConfig } from '../src/ui/theme/themeConfig';
import { type Journey, test } from './journey';
import { arrangeScreens, INVESTOR } from './screens';
import { FRAMES, visitAll } from './visitScreens';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');
const SERIOUS = ['serious', 'critical'];
/** The dark theme only differs in its colours. */
const RULES = { light: ['wcag2a', 'wcag2aa'], dark: ['color-contrast'] };

/** The serious accessibility problems of the visible screen. */
async function problemsOf(page: Page, rules: string[]): Promise<string[]> {
  await page.evaluate(AXE);
  const { violations } = await page.evaluate(
    ([frames, runOnly]) => {
      const covered = [...document.querySelectorAll(frames)].filter(
        (frame) => !frame.checkVisibility({ visibilityProperty: true }),
      );
      const { axe } = window as unknown as {
        axe: { run(where: { exclude: Element[] }, options: RunOptions): Promise<AxeResults> };
      };
      // Browsers let the keyboard scroll these regions by themselves.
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

/** Checks a second time if there are problems, since a page that fades in has too little contrast for a second. */
async function lastingProblemsOf(page: Page, rules: string[]): Promise<string[]> {
  const first = await problemsOf(page, rules);
  if (first.length === 0) return first;
  await page.waitForTimeout(1500);
  return problemsOf(page, rules);
}

/** The buttons and texts that the phone's bars cover, wherever the user scrolls. */
const coveredByBars = (page: Page) =>
  page.evaluate(({ top, bottom }) => {
    const isFree = (part: Element) => {
      const box = part.getBoundingClientRect();
      const isSeen = box.width > 1 && box.right > 0 && box.left < innerWidth;
      return !isSeen || (box.top >= top - 1 && box.bottom <= innerHeight - bottom + 1);
    };
    return [...document.querySelectorAll('[dir=auto], [role=button]')]
      .filter((part) => part.checkVisibility({ visibilityProperty: true, opacityProperty: true }) && !isFree(part))
      .filter((part) => {
        part.scrollIntoView({ block: 'center' });
        return !isFree(part);
      })
      .map((part) => `covered by the phone's bars: ${part.ariaLabel ?? part.textContent}`);
  }, SYSTEM_BARS);

/** Switches the theme, and waits until the visible screen has its background. */
async function turn(page: Page, journey: Journey, theme: 'light' | 'dark') {
  await journey.sandbox.ask('theme', { theme });
  await page.waitForFunction((ground) => {
    const probe = document.createElement('i');
    probe.style.backgroundColor = ground;
    const { backgroundColor: wanted } = probe.style;
    const shown = document.elementsFromPoint(innerWidth / 2, innerHeight / 2);
    return shown.some((part) => getComputedStyle(part).backgroundColor === wanted);
  }, getThemeConfig(theme)[Color.BG]);
}

/** Checks the visible screen in one theme after the other. */
const inBothThemes = (page: Page, journey: Journey) => async () => {
  const light = await lastingProblemsOf(page, RULES.light);
  await turn(page, journey, 'dark');
  const dark = await lastingProblemsOf(page, RULES.dark);
  await turn(page, journey, 'light');
  return [...light, ...dark.map((problem) => `In the dark theme: ${problem}`), ...(await coveredByBars(page))];
};

/** Shows nothing but a spinner. */
const ONLY_WAITS: ScreenName = 'CHECKOUT_ROUTE';
const screens = Object.keys(rows) as ScreenName[];
const forVisitors = screens.filter((name) => stacksOf(rows[name])[0] === 'AUTH_ROUTE');
const others = screens.filter((name) => name !== ONLY_WAITS && !forVisitors.includes(name));
/** These belong to a step in progress, and close if there is none. */
const WITHIN_A_STEP: CanvasName[] = [
  Canvases.addClientVerifyOTP,
  Canvases.registerClientVerifyOTP,
  Canvases.efilingErrors,
];
const canvases = Object.values(Canvases).filter((name) => !WITHIN_A_STEP.includes(name));
const PARTS = 6;

test('every screen for visitors passes the accessibility check', { tag: '@main' }, async ({ page, journey }) => {
  await addSystemBars(page);
  const params = await arrangeScreens(journey);
  const asked = forVisitors.map((route) => ({ name: route, route, params: params[route] }));
  await visitAll(page, journey, asked, inBothThemes(page, journey));
});

for (let part = 0; part < PARTS; part += 1) {
  test(`every screen passes the accessibility check, part ${part + 1} of ${PARTS}`, { tag: '@main' }, async ({
    page,
    journey,
  }) => {
    test.setTimeout(300_000);
    await addSystemBars(page);
    const params = await arrangeScreens(journey);
    const asked = [
      ...others.map((route) => ({ name: route, route, params: params[route] })),
      ...canvases.map((name) => ({ name, route: 'FILING_ROUTE' as const, params: { initialRoute: name } })),
    ];
    const mine = asked.filter((_, index) => index % PARTS === part);
    await visitAll(page, journey, mine, inBothThemes(page, journey), { person: INVESTOR });
  });
}
