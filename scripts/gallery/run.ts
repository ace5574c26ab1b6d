/**
 * Draws every piece of the kit in every state, in both themes and two widths, and fails when the browser complains.
 * The pictures land in `.cache/gallery`. `tsx scripts/gallery/run.ts fields sheets` draws only these pages.
 */
import { mkdirSync, readFileSync } from 'node:fs';
import { build } from 'esbuild';
import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from '../browser';

const ORIGIN = 'http://gallery.localhost';
const OUT = '.cache/gallery';
const FACES = { 'Nunito-Regular': '400Regular', 'Nunito-SemiBold': '600SemiBold', 'Nunito-Bold': '700Bold' };
const fontFaces = Object.keys(FACES).map((name) => `@font-face{font-family:${name};src:url(/${name}.ttf)}`);
const PAGE = `<!doctype html><html lang="en"><title>Gallery</title><meta name="viewport" content="width=device-width">
<style>${fontFaces.join('')}html,body,#root{height:100%;margin:0}#root{display:flex}</style>
<div id="root"></div><script src="/page.js"></script>`;

const PICTURE = `<svg xmlns="http://www.w3.org/2000/svg" width="80" height="60"><path d="M0 0h80v60H0z" fill="#2F6050"/><circle cx="40" cy="30" r="20" fill="#fff"/></svg>`;

const readFonts = () =>
  Object.entries(FACES).map(([name, face]): [string, Uint8Array] => [
    `/${name}.ttf`,
    readFileSync(`node_modules/@expo-google-fonts/nunito/${face}/Nunito_${face}.ttf`),
  ]);

/** The kit does not need the app's bundler, and this takes a tenth of a second. */
async function bundle(): Promise<Map<string, Uint8Array>> {
  const { outputFiles } = await build({
    entryPoints: ['scripts/gallery/page.tsx'],
    bundle: true,
    write: false,
    outdir: '/',
    alias: { 'react-native': 'react-native-web', '@': './src' },
    jsx: 'automatic',
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
    mainFields: ['browser', 'module', 'main'],
    define: {
      __DEV__: 'false',
      global: 'globalThis',
      'process.env': '{"NODE_ENV":"development","EXPO_OS":"web"}',
    },
    loader: { '.ttf': 'file', '.png': 'file', '.js': 'jsx' },
    logLevel: 'warning',
  });
  return new Map([...readFonts(), ...outputFiles.map(({ path, contents }): [string, Uint8Array] => [path, contents])]);
}

async function draw(browser: Browser, files: Map<string, Uint8Array>, name: string, theme: string, width: number) {
  const page = await browser.newPage({ viewport: { width, height: 800 }, deviceScaleFactor: 1.5 });
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) complaints.push(message.text());
  });
  page.on('pageerror', (error) => complaints.push(String(error)));
  await page.route('**/*', (route) => {
    const { origin, pathname } = new URL(route.request().url());
    if (/\.(svg|png)$/.test(pathname)) return route.fulfill({ contentType: 'image/svg+xml', body: PICTURE });
    if (origin !== ORIGIN) return route.abort();
    const file = files.get(pathname);
    if (file) return route.fulfill({ body: Buffer.from(file) });
    return pathname === '/' ? route.fulfill({ contentType: 'text/html', body: PAGE }) : route.fulfill({ json: {} });
  });
  await page.goto(`${ORIGIN}/?page=${name}&theme=${theme}`);
  await page.locator('#drawn').waitFor({ state: 'attached' });
  const height = await page.evaluate(() => document.getElementById('drawn')?.scrollHeight ?? 0);
  await page.setViewportSize({ width, height: Math.max(640, height) });
  await page.evaluate(() => document.fonts.ready);
  // The wheel turns to its choice half a second after it is drawn.
  await page.waitForTimeout(1200);
  await page.screenshot({ path: `${OUT}/${name}-${theme}-${width}.png` });
  await page.close();
  return complaints.map((complaint) => `${name} ${theme} ${width}: ${complaint}`);
}

async function main() {
  mkdirSync(OUT, { recursive: true });
  const files = await bundle();
  const browser = await chromium.launch({ executablePath: findBrowser(), args: ['--no-sandbox'] });
  const complaints: string[] = [];
  try {
    const asked = process.argv.slice(2);
    const { pages } = await import('./pageNames');
    for (const name of asked.length ? asked : pages) {
      const looks = ['light', 'dark'].flatMap((theme) => [360, 430].map((width) => ({ theme, width })));
      const drawn = await Promise.all(looks.map(({ theme, width }) => draw(browser, files, name, theme, width)));
      complaints.push(...drawn.flat());
    }
  } finally {
    await browser.close();
  }
  for (const complaint of complaints) console.error(complaint);
  if (complaints.length) process.exitCode = 1;
}

main();
