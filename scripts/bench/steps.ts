import type { Locator, Page } from 'playwright-core';
import { type Bench, openPhone, slowDown, startAs, untilShown, words } from './bench';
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
  /** What the user came for, as an XPath. */
  content: string;
}

// Covered screens stay in the page: the last one found is that of the screen on top.
const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, exact: true });
const button = (name: string | RegExp) => (page: Page) =>
  page.getByRole('button', { name }).filter({ visible: true }).last();
const text = (pattern: string | RegExp) => (page: Page) =>
  page.getByText(pattern, { exact: true }).filter({ visible: true }).last();

const FOLIOS = words('My Investments');

/** A walk through the app; each step begins where the one before it has led. */
const WALK: readonly Step[] = [
  { name: 'to the tax centre', tap: tab('Tax Center'), content: words('Your tax return') },
  { name: 'to mutual funds', tap: tab('Mutual Funds'), content: words('A little every month') },
  { name: 'to the dashboard', tap: tab('Dashboard'), content: FOLIOS },
  { name: 'to the investments', tap: text(/^My Investments/), content: words('Current value') },
  { name: 'to a holding', tap: text('Current value'), content: words('Redeem') },
  { tap: button('Back'), content: words('Current value') },
  { tap: button('Back'), content: FOLIOS },
  { name: 'to the SIPs', tap: text(/^My SIPs/), content: words('Per month') },
  { tap: button('Back'), content: FOLIOS },
  { tap: tab('Home'), content: words('Hello Asha') },
  { name: 'to the search', tap: button('Search'), content: words('Top Trending') },
  { name: 'to a fund', tap: button(/Fund/), content: '//*[@aria-label="NAV history"]' },
  { name: 'to the invest screen', tap: button(/^Monthly SIP/), content: words('Choose monthly investment date') },
];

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
    const shown = await untilShown(page, content);
    await tap(page).click();
    const time = await shown();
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
