import type { Locator, Page } from 'playwright-core';
import { type Bench, openPhone, slowDown, startAs } from './bench';
import { type Figures, printRatios } from './report';

const RUNS = 3;
const SLOWER = 4;
const ANSWER_MS = 300;
/** Whatever the app asks the server or the search. */
const QUESTIONS = /\/(graphql|queries)/;

interface Step {
  /** None for a step that only leads on. */
  name?: string;
  tap: (page: Page) => Locator;
  /** What the user came for. */
  content: (page: Page) => Locator;
}

// Covered screens stay in the page: the last one found is that of the screen on top.
const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, exact: true });
const button = (name: string | RegExp) => (page: Page) =>
  page.getByRole('button', { name }).filter({ visible: true }).last();
const text = (words: string | RegExp) => (page: Page) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();

/** A walk through the app; each step begins where the one before it has led. */
const WALK: readonly Step[] = [
  { name: 'to the tax centre', tap: tab('Tax Center'), content: text('Your tax return') },
  { name: 'to mutual funds', tap: tab('Mutual Funds'), content: button('A little every month') },
  { name: 'to the dashboard', tap: tab('Dashboard'), content: text(/^My Investments/) },
  { name: 'to the investments', tap: text(/^My Investments/), content: text('Current value') },
  { name: 'to a holding', tap: text('Current value'), content: button('Redeem') },
  { tap: button('Back'), content: text('Current value') },
  { tap: button('Back'), content: text(/^My Investments/) },
  { name: 'to the SIPs', tap: text(/^My SIPs/), content: button(/^Manage|SIP/) },
  { tap: button('Back'), content: text(/^My Investments/) },
  { tap: tab('Home'), content: text('Hello Asha') },
  { name: 'to the search', tap: button('Search'), content: text('Top Trending') },
  { name: 'to a fund', tap: button(/Fund/), content: (page) => page.getByRole('img', { name: 'NAV history' }) },
  { name: 'to the invest screen', tap: button(/^Monthly SIP/), content: text('Investment Details') },
];

async function shown(locator: Locator): Promise<number> {
  const begun = performance.now();
  await locator.waitFor();
  return performance.now() - begun;
}

/** The time of one round trip, then from each tap to what it is for. */
async function walk(bench: Bench): Promise<Record<string, number>> {
  const page = await openPhone(bench);
  await page.route(QUESTIONS, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
    await route.continue().catch(() => undefined);
  });
  await startAs(bench, page, 'asha');
  await text('Hello Asha')(page).waitFor();
  await slowDown(page, SLOWER);
  const times: Record<string, number> = { 'one round trip': ANSWER_MS };
  for (const { name, tap, content } of WALK) {
    await tap(page).click();
    const time = await shown(content(page));
    if (name) times[name] = time;
  }
  await page.context().close();
  return times;
}

/** From a tap to the content of the next screen, for the steps that people take most, against one round trip. */
export async function benchSteps(bench: Bench): Promise<void> {
  const cases: Record<string, Figures[]> = {};
  for (let run = 0; run < RUNS; run++) {
    for (const [name, time] of Object.entries(await walk(bench))) {
      cases[name] = [...(cases[name] ?? []), { 'content ms': time }];
    }
  }
  printRatios(`Steps, answers after ${ANSWER_MS} ms, processor ${SLOWER} times slower`, cases);
}
