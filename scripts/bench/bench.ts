import type { Browser, Page } from 'playwright-core';
import type { SandboxProcess } from '../../sandbox/process';

/** What every measurement works with. */
export interface Bench {
  browser: Browser;
  sandbox: SandboxProcess;
}

const PHONE = { viewport: { width: 390, height: 844 } };

export const openPhone = async ({ browser }: Bench): Promise<Page> => (await browser.newContext(PHONE)).newPage();

export async function slowDown(page: Page, times: number): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: times });
}

/** When the first words stood on the screen, in milliseconds from the request for the page. */
export async function firstWords(page: Page): Promise<number> {
  const look = () => (document.getElementById('root')?.textContent?.trim() ? performance.now() : 0);
  const time = await page.waitForFunction(look, null, { polling: 'raf' });
  return Number(await time.jsonValue());
}

/** Starts the app as a ready-made person. */
export async function startAs({ sandbox }: Bench, page: Page, person: string): Promise<void> {
  await sandbox.ask('be', { person });
  await page.goto(sandbox.origin);
  await firstWords(page);
}

const PATIENCE_MS = 30_000;

/** The innermost element whose text begins with these words. */
export const words = (text: string) => `//*[not(*) and starts-with(., "${text}")]`;

/**
 * Call it before a press; the answer gives the time from that press to the frame in which the sign, an XPath, has come
 * up. The page follows its own changes, so that the test driver's work is no part of what is measured.
 */
export async function untilShown(page: Page, sign: string): Promise<() => Promise<number>> {
  await page.evaluate(
    ([path, patience]) => {
      // A method, since the compiler marks named functions with a helper that the page lacks.
      const signs = {
        find() {
          const found = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
          const all = Array.from({ length: found.snapshotLength }, (_, place) => found.snapshotItem(place) as Element);
          return all.filter((one) => one.checkVisibility({ visibilityProperty: true }));
        },
      };
      const before = new Set(signs.find());
      let pressed = 0;
      addEventListener('click', () => (pressed ||= performance.now()), { capture: true, once: true });
      const time = new Promise<number>((resolve, reject) => {
        const observer = new MutationObserver(() => {
          if (!pressed || signs.find().every((one) => before.has(one))) return;
          observer.disconnect();
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - pressed)));
        });
        const attributeFilter = ['style', 'class'];
        observer.observe(document, { subtree: true, childList: true, characterData: true, attributeFilter });
        setTimeout(() => reject(new Error(`Not shown after a press: ${path}`)), patience);
      });
      time.catch(() => undefined);
      Object.assign(window, { timeToSign: time });
    },
    [sign, PATIENCE_MS] as const,
  );
  return () => page.evaluate(() => (window as unknown as { timeToSign: Promise<number> }).timeToSign);
}

/** Changes the answers of one operation before the app reads them. */
export async function changeAnswers<Data>(page: Page, operation: string, change: (data: Data) => void): Promise<void> {
  await page.route('**/graphql', async (route) => {
    if (route.request().postDataJSON()?.operationName !== operation) return route.fallback();
    const response = await route.fetch();
    const json = await response.json();
    if (json.data) change(json.data);
    return route.fulfill({ response, json });
  });
}

const STEP = 200;

/** Turns the wheel over the middle of the screen, a step for each frame. */
export async function scroll(page: Page, steps: number): Promise<void> {
  await page.mouse.move(195, 420);
  for (let step = 0; step < steps; step++) {
    await page.mouse.wheel(0, STEP);
    await page.waitForTimeout(16);
  }
}
