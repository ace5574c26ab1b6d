import type { Page } from 'playwright-core';
import { type Bench, openPhone, slowDown, startAs } from './bench';
import { alternate, type Figures, printRatios } from './report';

const FUNDS = { 'one year': 1031, 'ten years': 433 };
const RUNS = 5;
const SLOWER = 4;
/** The chart's container appears together with the fund's name and value, its curve later. */
const FACTS = '[aria-label="NAV history"]';

/** Measures when the fund's name and value appear, and when its chart does. */
async function openFund(page: Page, { sandbox }: Bench, fundId: number): Promise<Figures> {
  const shown = (selector: string) =>
    page
      .waitForFunction((wanted) => document.querySelector(wanted) && performance.now(), selector, { polling: 'raf' })
      .then((time) => time.jsonValue());
  const start = await page.evaluate(() => performance.now());
  await sandbox.ask('open', { route: 'NEW_FUND_ROUTE', params: { fundId } });
  const [facts, curve] = await Promise.all([shown(FACTS), shown(`${FACTS} svg path`)]);
  await page.goBack();
  await page.waitForFunction((facts) => !document.querySelector(facts), FACTS);
  return { 'facts ms': Number(facts) - start, 'curve ms': Number(curve) - start };
}

/** Compares how long funds with a short and a long history take to open. The page must not wait for its chart. */
export async function benchFundPage(bench: Bench): Promise<void> {
  const page = await openPhone(bench);
  await startAs(bench, page, 'asha');
  // The first opening also loads the page's code and makes the sandbox calculate the values.
  for (const id of Object.values(FUNDS)) await openFund(page, bench, id);
  await slowDown(page, SLOWER);
  const ages = Object.keys(FUNDS) as (keyof typeof FUNDS)[];
  const cases = await alternate(RUNS, ages, (age) => openFund(page, bench, FUNDS[age]));
  await page.context().close();
  printRatios(`Fund page, by the length of its history, processor ${SLOWER} times slower`, cases);
}
