import { chromium } from 'playwright-core';
import { startSandbox } from '../sandbox/process';
import type { Bench } from './bench/bench';
import { benchDashboard } from './bench/dashboard';
import { benchFundList } from './bench/fundList';
import { benchFundPage } from './bench/fundPage';
import { benchHomeScroll } from './bench/homeScroll';
import { benchLeftovers } from './bench/leftovers';
import { benchStart } from './bench/start';
import { benchSteps } from './bench/steps';
import { benchTyping } from './bench/typing';
import { browserOptions } from './browser';
import { buildWhenStale } from './webBuild';

/** Each measurement compares cases within one run, so that the load of the machine hardly changes the ratios. */
const MEASUREMENTS: Record<string, (bench: Bench) => Promise<void>> = {
  start: benchStart,
  steps: benchSteps,
  home: benchHomeScroll,
  funds: benchFundList,
  dashboard: benchDashboard,
  typing: benchTyping,
  fund: benchFundPage,
  leftovers: benchLeftovers,
};

/** `npm run bench` runs all measurements, `npm run bench -- home typing` only these two. */
async function bench(chosen: readonly string[]): Promise<void> {
  const unknown = chosen.find((name) => !Object.hasOwn(MEASUREMENTS, name));
  if (unknown) throw new Error(`There is no measurement "${unknown}". Known: ${Object.keys(MEASUREMENTS).join(', ')}.`);
  await buildWhenStale();
  const browser = await chromium.launch(browserOptions());
  const sandbox = await startSandbox();
  try {
    for (const [name, measure] of Object.entries(MEASUREMENTS)) {
      if (chosen.length > 0 && !chosen.includes(name)) continue;
      try {
        await sandbox.ask('reset');
        await measure({ browser, sandbox });
      } catch (error) {
        console.error(`"${name}" failed: ${error instanceof Error ? error.message : error}`);
        process.exitCode = 1;
      }
      // Pages that a failed measurement left open would slow down the next one.
      for (const context of browser.contexts()) await context.close();
    }
  } finally {
    await browser.close();
    await sandbox.stop();
  }
}

bench(process.argv.slice(2)).catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
