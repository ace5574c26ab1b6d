import type { Locator, Page } from 'playwright-core';
import { type Bench, openPhone, slowDown, startAs, textStarting, untilShown } from './bench';
import { type Figures, printRatios } from './report';

const RUNS = 3;
const SLOWER = 4;
const ANSWER_MS = 300;
/** Requests to the server and to the search. */
const REQUESTS = /\/(graphql|queries)/;

interface Step {
  /** Steps without a name are not reported; they only lead to the next step. */
  name?: string;
  tap: (page: Page) => Locator;
  /** XPath of what the user wants to see after the tap. */
  content: string;
}

// Covered screens stay in the DOM. The last match is on the top screen.
const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, exact: true });
const button = (name: string | RegExp) => (page: Page) =>
  page.getByRole('button', { name }).filter({ visible: true }).last();
const text = (pattern: string | RegExp) => (page: Page) =>
  page.getByText(pattern, { exact: true }).filter({ visible: true }).last();

const FOLIOS = textStarting('My Investments');

/** Steps through the app. Each begins on the screen that the step before it opened. */
const FLOW: readonly Step[] = [
  { name: 'to the tax centre', tap: tab('Tax Center'), content: textStarting('Your tax return') },
  { name: 'to mutual funds', tap: tab('Mutual Funds'), content: textStarting('A little every month') },
  { name: 'to the dashboard', tap: tab('Dashboard'), content: FOLIOS },
  { name: 'to the investments', tap: text(/^My Investments/), content: textStarting('Current value') },
  { name: 'to a holding', tap: text('Current value'), content: textStarting('Redeem') },
  { tap: button('Back'), content: textStarting('Current value') },
  { tap: button('Back'), content: FOLIOS },
  { name: 'to the SIPs', tap: text(/^My SIPs/), content: textStarting('Per month') },
  { tap: button('Back'), content: FOLIOS },
  { tap: tab('Home'), content: textStarting('Hello Asha') },
  { name: 'to the search', tap: button('Search'), content: textStarting('Top Trending') },
  { name: 'to a fund', tap: button(/Fund/), content: '//*[@aria-label="NAV history"]' },
  {
    name: 'to the invest screen',
    tap: button(/^Monthly SIP/),
    content: textStarting('Choose monthly investment date'),
  },
];

/** Times from each tap to its content, with one round trip first for comparison. */
async function measureFlow(bench: Bench): Promise<Record<string, number>> {
  const page = await openPhone(bench);
  await page.route(REQUESTS, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
    await route.continue().catch(() => undefined);
  });
  await startAs(bench, page, 'asha');
  await text('Hello Asha')(page).waitFor();
  await slowDown(page, SLOWER);
  const times: Record<string, number> = { 'one round trip': ANSWER_MS };
  for (const { name, tap, content } of FLOW) {
    const shown = await untilShown(page, content);
    await tap(page).click();
    const time = await shown();
    if (name) times[name] = time;
  }
  await page.context().close();
  return times;
}

/** Compares the time from a tap to the next screen's content with one round trip, for the most frequent steps. */
export async function benchSteps(bench: Bench): Promise<void> {
  const cases: Record<string, Figures[]> = {};
  for (let run = 0; run < RUNS; run++) {
    for (const [name, time] of Object.entries(await measureFlow(bench))) {
      cases[name] = [...(cases[name] ?? []), { 'content ms': time }];
    }
  }
  printRatios(`Steps, answers after ${ANSWER_MS} ms, processor ${SLOWER} times slower`, cases);
}
