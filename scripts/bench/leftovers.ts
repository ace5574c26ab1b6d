import type { Page } from 'playwright-core';
import { type Bench, openPhone, startAs } from './bench';
import { type Figures, printRatios } from './report';

/** Different kinds of screens: with a bottom bar, a chart, a long list, a form. */
const SCREENS = [
  { route: 'NEW_FUND_ROUTE', params: { fundId: 433 } },
  { route: 'PORTFOLIO_DASHBOARD_MY_INVESTMENTS', params: {} },
  { route: 'PERSONAL_DETAILS_ROUTE', params: {} },
  { route: 'SEARCH_ROUTE', params: {} },
];
const TITLE = '[data-testid^="screen "]';

/** DOM nodes and memory in use after a garbage collection. */
async function memoryInUse(page: Page): Promise<Figures> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { nodes } = await session.send('Memory.getDOMCounters');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return { 'page nodes #': nodes, 'memory kB': usedSize / 1000 };
}

async function openAndClose(page: Page, { sandbox }: Bench, turn: number): Promise<void> {
  const before = await page.locator(TITLE).count();
  await sandbox.ask('open', SCREENS[turn % SCREENS.length]);
  await page.waitForFunction(([title, count]) => document.querySelectorAll(title).length > count, [
    TITLE,
    before,
  ] as const);
  await page.goBack();
  await page.waitForFunction(([title, count]) => document.querySelectorAll(title).length <= count, [
    TITLE,
    before,
  ] as const);
}

/** Finds memory leaks: compares the memory in use after 200 screens were opened and closed with that after 20. */
export async function benchLeftovers(bench: Bench): Promise<void> {
  const page = await openPhone(bench);
  await startAs(bench, page, 'asha');
  await page.getByText('Hello Asha').waitFor();
  const cases: Record<string, Figures[]> = {};
  for (let opened = 1; opened <= 200; opened++) {
    await openAndClose(page, bench, opened);
    if (opened === 20 || opened === 200) cases[`${opened} screens`] = [await memoryInUse(page)];
  }
  await page.context().close();
  printRatios('What closed screens leave behind', cases);
}
