import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';
import { watchRequests } from '../scripts/quiet';
import { stacks } from '../src/shell/stacks';
import { expect, test } from './journey';
import { arrangeScreens, INVESTOR, type ScreenName } from './screens';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');
const SERIOUS = ['serious', 'critical'];

/** What keeps somebody from reading or using the screen in view. */
async function complaintsOf(page: Page): Promise<string[]> {
  await page.evaluate(AXE);
  const { violations } = await page.evaluate(() => {
    const options: RunOptions = { runOnly: ['wcag2a', 'wcag2aa'], resultTypes: ['violations'] };
    return (window as unknown as { axe: { run(options: RunOptions): Promise<AxeResults> } }).axe.run(options);
  });
  return violations
    .filter(({ impact }) => SERIOUS.includes(impact ?? ''))
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, failureSummary }) => `${id}: ${html.slice(0, 200)} ${failureSummary}`),
    );
}

const all = [...new Set<ScreenName>(Object.values(stacks).flat())];
/** Only whoever has no session gets there. */
const FOR_VISITORS = new Set<ScreenName>(stacks.AUTH_ROUTE.filter((name) => !stacks.APP_ROUTE.includes(name as never)));
const PARTS = 8;

for (let part = 0; part < PARTS; part += 1) {
  const names = all.filter((_, index) => index % PARTS === part);
  test(`every screen can be read and used by all, part ${part + 1} of ${PARTS}`, async ({ page, journey }) => {
    test.setTimeout(300_000);
    const params = await arrangeScreens(journey);
    const quiet = watchRequests(page);
    const complaints: Record<string, string[]> = {};
    for (const name of names) {
      await journey.open(name, params[name]);
      await journey.start(FOR_VISITORS.has(name) ? undefined : INVESTOR);
      await quiet();
      const found = await complaintsOf(page);
      if (found.length > 0) complaints[name] = found;
    }
    expect(complaints).toEqual({});
  });
}
