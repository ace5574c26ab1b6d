import type { Browser, Page } from 'playwright-core';
import type { SandboxProcess } from '../../sandbox/process';

/** The browser and the sandbox that all measurements share. */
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

/** When the first text appeared, in milliseconds since the page was requested. */
export async function firstWords(page: Page): Promise<number> {
  const look = () => (document.getElementById('root')?.textContent?.trim() ? performance.now() : 0);
  const time = await page.waitForFunction(look, null, { polling: 'raf' });
  return Number(await time.jsonValue());
}

/** Starts the app signed in as one of the sandbox's people. */
export async function startAs({ sandbox }: Bench, page: Page, person: string): Promise<void> {
  await sandbox.ask('be', { person });
  await page.goto(sandbox.origin);
  await firstWords(page);
}

const TIMEOUT_MS = 30_000;

/** XPath of the innermost element whose text begins with these words. */
export const textStarting = (text: string) => `//*[not(*) and starts-with(., "${text}")]`;

/**
 * Call it before a press. The returned function gives the time from that press to the frame that shows a new element
 * matching the XPath. The page measures this itself, so the time does not include Playwright's work.
 */
export async function untilShown(page: Page, xpath: string): Promise<() => Promise<number>> {
  await page.evaluate(
    ([path, timeout]) => {
      // A method, since the compiler wraps named functions in a helper that does not exist in the page.
      const elements = {
        find() {
          const found = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
          const all = Array.from({ length: found.snapshotLength }, (_, place) => found.snapshotItem(place) as Element);
          return all.filter((one) => one.checkVisibility({ visibilityProperty: true }));
        },
      };
      const before = new Set(elements.find());
      let pressed = 0;
      addEventListener('click', () => (pressed ||= performance.now()), { capture: true, once: true });
      const time = new Promise<number>((resolve, reject) => {
        const observer = new MutationObserver(() => {
          if (!pressed || elements.find().every((one) => before.has(one))) return;
          observer.disconnect();
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - pressed)));
        });
        const attributeFilter = ['style', 'class'];
        observer.observe(document, { subtree: true, childList: true, characterData: true, attributeFilter });
        setTimeout(() => reject(new Error(`Not shown after a press: ${path}`)), timeout);
      });
      time.catch(() => undefined);
      Object.assign(window, { timeUntilShown: time });
    },
    [xpath, TIMEOUT_MS] as const,
  );
  return () => page.evaluate(() => (window as unknown as { timeUntilShown: Promise<number> }).timeUntilShown);
}

/** Changes the responses to one operation before the app receives them. */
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

/** Scrolls with the mouse wheel, one step for each frame. */
export async function scroll(page: Page, steps: number): Promise<void> {
  await page.mouse.move(195, 420);
  for (let step = 0; step < steps; step++) {
    await page.mouse.wheel(0, STEP);
    await page.waitForTimeout(16);
  }
}
