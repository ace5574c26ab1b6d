import { parseArgs } from 'node:util';
import { chromium } from 'playwright-core';
import { startSandbox } from '../sandbox/process';
import { browserOptions } from './browser';
import { watchRequests } from './quiet';
import { addSystemBars, SYSTEM_BARS } from './systemBars';
import { buildWhenStale } from './webBuild';

const USE = `npm run look -- [--as PERSON] [--open ROUTE] ['{"parameter": 1}'] [--theme light|dark] [--width 360] [--height 800] [--full] [--out file.png]
Writes a picture of the screen, with grey strips for the phone's own bars, and prints the errors of the browser's console. People and routes: /__control/ of a running sandbox.`;

function read() {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      as: { type: 'string' },
      open: { type: 'string' },
      theme: { type: 'string', default: 'light' },
      width: { type: 'string', default: '360' },
      height: { type: 'string', default: '800' },
      out: { type: 'string' },
      /** Takes the whole length of the page, if the page itself scrolls. */
      full: { type: 'boolean', default: false },
      help: { type: 'boolean', default: false },
    },
  });
  return { ...values, params: JSON.parse(positionals[0] ?? '{}') as object };
}

async function look(): Promise<void> {
  const options = read();
  if (options.help) return console.log(USE);
  await buildWhenStale();
  const sandbox = await startSandbox();
  const browser = await chromium.launch(browserOptions());
  try {
    if (options.as) await sandbox.ask('be', { person: options.as });
    await sandbox.ask('theme', { theme: options.theme });
    if (options.open) await sandbox.ask('open', { route: options.open, params: options.params });
    const page = await browser.newPage({
      viewport: { width: Number(options.width), height: Number(options.height) },
      deviceScaleFactor: 2,
      colorScheme: options.theme === 'dark' ? 'dark' : 'light',
    });
    const errors: string[] = [];
    page.on('console', (message) => {
      if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
    });
    page.on('pageerror', (error) => errors.push(String(error)));
    const quiet = watchRequests(page);
    await addSystemBars(page);
    await page.goto(sandbox.origin);
    await quiet();
    const strips = `border: solid #8886; border-width: ${SYSTEM_BARS.top}px 0 ${SYSTEM_BARS.bottom}px`;
    const cover = 'content: ""; position: fixed; inset: 0; z-index: 99999; pointer-events: none';
    await page.addStyleTag({ content: `html::after { ${cover}; ${strips} }` });
    const out = options.out ?? `.cache/${options.open ?? 'start'}-${options.theme}.png`;
    await page.screenshot({ path: out, fullPage: options.full });
    console.log(`Picture: ${out}`);
    for (const error of errors) console.log(`Console error: ${error}`);
  } finally {
    await browser.close();
    await sandbox.stop();
  }
}

look().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
