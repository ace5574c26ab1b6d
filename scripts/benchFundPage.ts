import type { Browser, Page } from 'playwright-core';
import type { SandboxProcess } from '../sandbox/process';

const FUNDS = { 'one year': 1031, 'ten years': 433 };
const RUNS = 5;

interface Opening {
  /** Until the fund's name and value stand on the screen, in milliseconds. */
  facts: number;
  /** Until its curve does. */
  curve: number;
}

async function openFund(page: Page, sandbox: SandboxProcess, fundId: number): Promise<Opening> {
  const shown = (selector: string) =>
    page
      .waitForFunction((wanted) => document.querySelector(wanted) && performance.now(), selector, { polling: 'raf' })
      .then((time) => time.jsonValue());
  const start = await page.evaluate(() => performance.now());
  await sandbox.ask('open', { route: 'NEW_FUND_ROUTE', params: { fundId } });
  const [facts, curve] = await Promise.all([
    shown('[aria-label="Watchlist"]'),
    shown('[aria-label="NAV history"] svg path'),
  ]);
  await page.goBack();
  await page.waitForFunction(() => !document.querySelector('[aria-label="Watchlist"]'));
  return { facts: Number(facts) - start, curve: Number(curve) - start };
}

/** How long a fund takes to open by the length of its history. Its page must not wait for its curve. */
export async function benchFundPage(browser: Browser, sandbox: SandboxProcess, slower: number): Promise<void> {
  await sandbox.ask('be', { person: 'asha' });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(sandbox.origin);
  await page.getByRole('tab').first().waitFor();
  // The first opening also loads the page's code and lets the sandbox work out the values.
  for (const id of Object.values(FUNDS)) await openFund(page, sandbox, id);
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slower });

  const rows = Object.entries(FUNDS).map(([age, id]) => ({ age, id, openings: [] as Opening[] }));
  for (let run = 0; run < RUNS; run++) {
    for (const { id, openings } of rows) openings.push(await openFund(page, sandbox, id));
  }
  await page.close();
  const middle = (openings: Opening[], part: keyof Opening) =>
    openings.map((opening) => opening[part]).sort((a, b) => a - b)[RUNS >> 1] ?? 0;
  console.log('Fund page, by the length of its history');
  for (const { age, openings } of rows) {
    const cell = (part: keyof Opening) => {
      const time = middle(openings, part);
      return `${time.toFixed(0).padStart(5)} ms (${(time / middle(rows[0]!.openings, part)).toFixed(2)}×)`;
    };
    console.log(`${age.padEnd(10)} facts ${cell('facts')}  curve ${cell('curve')}`);
  }
}
