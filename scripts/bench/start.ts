import { gzipSync } from 'node:zlib';
import type { Page, Response } from 'playwright-core';
import { type Bench, firstWords, openPhone, slowDown } from './bench';
import { buildEmptyApp, serveEmptyApp } from './emptyApp';
import { alternate, type Figures, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 5;
const SLOWER = 4;
const PERSON = 'asha';

/** When the first sum of money appeared, as "₹ 12,34,567", in milliseconds since the page was requested. */
async function firstMoney(page: Page): Promise<number> {
  const look = () => (/₹\s?[1-9]/.test(document.getElementById('root')?.textContent ?? '') ? performance.now() : 0);
  const time = await page.waitForFunction(look, null, { polling: 'raf' });
  return Number(await time.jsonValue());
}

/** Opens the app and leaves it again, so that the next start finds a signed-in user with a filled cache. */
async function openAndLeave(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await firstMoney(page);
  // A page that gets hidden writes its data to the store at once.
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await page.waitForTimeout(1000);
}

type Until = (page: Page) => Promise<number>;

async function open({ browser }: Bench, page: Page, address: string, until: Until): Promise<Figures> {
  await slowDown(page, SLOWER);
  const scripts: Response[] = [];
  page.on('response', (response) => response.request().resourceType() === 'script' && scripts.push(response));
  let words = 0;
  let content = 0;
  let loaded: Response[] = [];
  const work = await workDuring(browser, page, async () => {
    await page.goto(address, { waitUntil: 'commit' });
    // Started before `firstWords`, since both often appear in the same frame and a later check would miss it.
    const seen = until(page);
    words = await firstWords(page);
    loaded = [...scripts];
    content = await seen;
  });
  const bodies = await Promise.all(loaded.map((script) => script.body()));
  return {
    'scripts kB': bodies.reduce((sum, body) => sum + gzipSync(body).length / 1000, 0),
    'first words ms': words,
    'content ms': content,
    'work until then ms': work.total,
  };
}

/**
 * Compares the start of the app with that of an empty app that is built in the same way. "Content" is the first sum of
 * money for a returning user, and the first words otherwise. "Work" only counts the main thread's processor time, which
 * other programs hardly change.
 */
export async function benchStart(bench: Bench): Promise<void> {
  await buildEmptyApp('bare');
  await buildEmptyApp('with-libraries');
  const empty = serveEmptyApp('bare');
  const libraries = serveEmptyApp('with-libraries');
  const { origin } = bench.sandbox;
  const cases = await alternate(RUNS, ['empty app', 'with our libraries', 'visitor', 'comes back'], async (who) => {
    const page = await openPhone(bench);
    try {
      if (who === 'empty app') return await open(bench, page, empty.origin, firstWords);
      if (who === 'with our libraries') return await open(bench, page, libraries.origin, firstWords);
      await bench.sandbox.ask('reset');
      if (who === 'visitor') return await open(bench, page, origin, firstWords);
      await bench.sandbox.ask('be', { person: PERSON });
      await openAndLeave(page, origin);
      // The old page is still busy, so the app starts in a new one.
      const next = await page.context().newPage();
      await page.close();
      return await open(bench, next, origin, firstMoney);
    } finally {
      await page.context().close();
    }
  });
  empty.stop();
  libraries.stop();
  printRatios(`Start, processor ${SLOWER} times slower`, cases);
}
