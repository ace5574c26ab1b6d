import { gzipSync } from 'node:zlib';
import type { Response } from 'playwright-core';
import { type Bench, firstWords, openPhone, slowDown } from './bench';
import { buildEmptyApp, serveEmptyApp } from './emptyApp';
import { type Figures, inTurn, printRatios } from './report';

const RUNS = 5;
const SLOWER = 4;

async function open(bench: Bench, address: string): Promise<Figures> {
  const page = await openPhone(bench);
  await slowDown(page, SLOWER);
  const scripts: Response[] = [];
  page.on('response', (response) => response.request().resourceType() === 'script' && scripts.push(response));
  await page.goto(address, { waitUntil: 'commit' });
  const words = await firstWords(page);
  const loaded = [...scripts];
  const bodies = await Promise.all(loaded.map((script) => script.body()));
  const figures = {
    'scripts kB': bodies.reduce((sum, body) => sum + gzipSync(body).length / 1000, 0),
    'first words ms': words,
  };
  await page.context().close();
  return figures;
}

/** The start of the app beside that of an empty one, which was built in the same way. */
export async function benchStart(bench: Bench): Promise<void> {
  await buildEmptyApp();
  const empty = serveEmptyApp();
  const { origin } = bench.sandbox;
  const cases = await inTurn(RUNS, ['empty app', 'visitor', 'signed in'], async (who) => {
    if (who === 'empty app') return open(bench, empty.origin);
    await bench.sandbox.ask('reset');
    if (who === 'signed in') await bench.sandbox.ask('be', { person: 'asha' });
    return open(bench, origin);
  });
  empty.stop();
  printRatios(`Start, processor ${SLOWER} times slower`, cases);
}
