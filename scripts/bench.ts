import { mkdirSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium } from 'playwright-core';
import { serve } from '../sandbox/http';
import { startSandbox } from '../sandbox/process';
import { builtFile } from '../sandbox/site';
import { benchFundPage } from './benchFundPage';
import { findBrowser } from './browser';
import { run } from './run';
import { buildWhenStale, EXPO_ENVIRONMENT } from './webBuild';

/** Compares the start of the app with that of an empty one, built and measured in the same way in the same run. */

const RUNS = 5;
const SLOWER = 4;
const EMPTY = resolve('.cache/empty-app');

async function buildEmptyApp(): Promise<void> {
  mkdirSync(EMPTY, { recursive: true });
  const files = {
    'package.json': '{ "name": "empty", "version": "1.0.0", "main": "index.js" }',
    'app.json': '{ "expo": { "name": "Empty", "slug": "empty", "platforms": ["web"], "web": { "output": "single" } } }',
    // The packages are found in the folders above.
    'metro.config.js': `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(resolve('node_modules'))}];
module.exports = config;`,
    'index.js': `import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text } from 'react-native';
registerRootComponent(() => createElement(Text, null, 'Empty'));`,
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(`${EMPTY}/${name}`, text);
  await run('npx expo export -p web --output-dir dist', { cwd: EMPTY, env: EXPO_ENVIRONMENT });
}

interface Start {
  /** Compressed, in kilobytes. */
  scripts: number;
  /** Until words stand on the screen, in milliseconds. */
  drawn: number;
}

async function measureOnce(browser: Browser, address: string): Promise<Start> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const bodies: Promise<Buffer>[] = [];
  let isDrawn = false;
  page.on('response', (response) => {
    if (!isDrawn && response.request().resourceType() === 'script') bodies.push(response.body());
  });
  await page.goto(address);
  // biome-ignore lint/performance/useDomNodeTextContent: the page holds text for browsers without scripts, never drawn.
  const drawn = await page.waitForFunction(() => (document.body.innerText.trim() ? performance.now() : 0), null, {
    polling: 'raf',
  });
  isDrawn = true;
  const result = {
    scripts: (await Promise.all(bodies)).reduce((sum, body) => sum + gzipSync(body).length / 1000, 0),
    drawn: Number(await drawn.jsonValue()),
  };
  await context.close();
  return result;
}

async function measure(browser: Browser, address: string, beforeEach: () => Promise<unknown>): Promise<Start> {
  const starts: Start[] = [];
  for (let i = 0; i < RUNS; i++) {
    await beforeEach();
    starts.push(await measureOnce(browser, address));
  }
  const middle = (part: keyof Start) => starts.map((start) => start[part]).sort((a, b) => a - b)[RUNS >> 1] ?? 0;
  return { scripts: middle('scripts'), drawn: middle('drawn') };
}

async function bench(): Promise<void> {
  await buildWhenStale();
  await buildEmptyApp();
  const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--no-sandbox'] });
  const sandbox = await startSandbox();
  const emptyServer = serve(async (request) => {
    return builtFile(`${EMPTY}/dist`, new URL(request.url).pathname) ?? new Response(null, { status: 404 });
  }).listen(0);
  try {
    const { port } = emptyServer.address() as { port: number };
    const empty = await measure(browser, `http://localhost:${port}`, async () => undefined);
    const rows = { 'empty app': empty, visitor: empty, 'signed in': empty };
    rows.visitor = await measure(browser, sandbox.origin, async () => undefined);
    rows['signed in'] = await measure(browser, sandbox.origin, () => sandbox.ask('be', { person: 'asha' }));
    console.log(`Start, middle of ${RUNS} runs, processor ${SLOWER} times slower`);
    for (const [name, { scripts, drawn }] of Object.entries(rows)) {
      const ratio = (value: number, base: number) => `(${(value / base).toFixed(2)}×)`;
      console.log(
        `${name.padEnd(10)} scripts ${scripts.toFixed(0).padStart(5)} kB ${ratio(scripts, empty.scripts)}`,
        `  first words ${drawn.toFixed(0).padStart(5)} ms ${ratio(drawn, empty.drawn)}`,
      );
    }
    await benchFundPage(browser, sandbox, SLOWER);
  } finally {
    emptyServer.close();
    await browser.close();
    await sandbox.stop();
  }
}

bench().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
