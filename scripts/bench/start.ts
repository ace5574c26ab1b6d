import { gzipSync } from 'node:zlib';
import type { Page, Response } from 'playwright-core';
import { type Bench, firstWords, openPhone, slowDown } from './bench';
import { buildEmptyApp, serveEmptyApp } from './emptyApp';
import { type Figures, inTurn, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 5;
const SLOWER = 4;
const PERSON = 'asha';

/** A sum on the screen, as "₹ 12,34,567". */
async function firstMoney(page: Page): Promise<number> {
  const look = () => (/₹\s?[1-9]/.test(document.getElementById('root')?.textContent ?? '') ? performance.now() : 0);
  const time = await page.waitForFunction(look, null, { polling: 'raf' });
  return Number(await time.jsonValue());
}

/** The app as somebody leaves it who was here before: signed in, with what it keeps of the last time. */
async function leaveAsUser(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await firstMoney(page);
  // Hidden pages write at once what they keep.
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
    // Looked for at once: often both come in the same frame, and the next one comes late.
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
 * The start of the app beside that of an empty one, which was built in the same way. Content is, for a user who comes
 * back, their money; for the others the first words. The work is the main thread's own: other programs change it little.
 */
export async function benchStart(bench: Bench): Promise<void> {
  await buildEmptyApp('bare');
  await buildEmptyApp('with-libraries');
  const empty = serveEmptyApp('bare');
  const libraries = serveEmptyApp('with-libraries');
  const { origin } = bench.sandbox;
  const cases = await inTurn(RUNS, ['empty app', 'with our libraries', 'visitor', 'comes back'], async (who) => {
    const page = await openPhone(bench);
    try {
      if (who === 'empty app') return await open(bench, page, empty.origin, firstWords);
      if (who === 'with our libraries') return await open(bench, page, libraries.origin, firstWords);
      await bench.sandbox.ask('reset');
      if (who === 'visitor') return await open(bench, page, origin, firstWords);
      await bench.sandbox.ask('be', { person: PERSON });
      await leaveAsUser(page, origin);
      // In a page of its own: the one that they left is still at work.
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
