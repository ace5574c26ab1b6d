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
