import { readFileSync } from 'node:fs';
import { build } from 'esbuild';
import type { Page } from 'playwright-core';

/** Opens a page of the gallery. It shows components without the app, its bundler or a server. */

const ORIGIN = 'http://gallery.localhost';
const FACES = { 'Nunito-Regular': '400Regular', 'Nunito-SemiBold': '600SemiBold', 'Nunito-Bold': '700Bold' };
const fontFaces = Object.keys(FACES).map((name) => `@font-face{font-family:${name};src:url(/${name}.ttf)}`);
const PAGE = `<!doctype html><html lang="en"><meta charset="utf-8"><title>Gallery</title><meta name="viewport" content="width=device-width">
<style>${fontFaces.join('')}html,body,#root{height:100%;margin:0}#root{display:flex}</style>
<div id="root"></div><script src="/page.js"></script>`;

/** Response to every address below /web-page/. */
const WEB_PAGE = `<!doctype html><meta charset="utf-8"><body style="font:16px sans-serif">A page of the web site.
<p><a href="/web-page/plan">Plan</a> <a href="/web-page/next">Next</a>
<button onclick="location.href='/web-page/moved'">Move on</button>`;

/** Response to every request for a picture. */
const PICTURE =
  '<svg xmlns="http://www.w3.org/2000/svg" width="80" height="60"><path d="M0 0h80v60H0z" fill="#2F6050"/><circle cx="40" cy="30" r="20" fill="#fff"/></svg>';

const readFonts = () =>
  Object.entries(FACES).map(([name, face]): [string, Uint8Array] => [
    `/${name}.ttf`,
    readFileSync(`node_modules/@expo-google-fonts/nunito/${face}/Nunito_${face}.ttf`),
  ]);

/** Uses esbuild, which takes a tenth of a second, since the components don't need the app's own bundler. */
async function bundle(): Promise<Map<string, Uint8Array>> {
  const { outputFiles } = await build({
    entryPoints: ['scripts/gallery/page.tsx'],
    bundle: true,
    write: false,
    minify: true,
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

let files: ReturnType<typeof bundle> | undefined;

/** Returns a list to which errors and warnings of the browser are added, also later ones. */
export async function openGallery(page: Page, name: string, theme = 'light'): Promise<string[]> {
  files ??= bundle();
  const served = await files;
  const problems: string[] = [];
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) problems.push(message.text());
  });
  page.on('pageerror', (error) => problems.push(String(error)));
  await page.route('**/*', (route) => {
    const { origin, pathname } = new URL(route.request().url());
    if (/\.(svg|png)$/.test(pathname)) return route.fulfill({ contentType: 'image/svg+xml', body: PICTURE });
    if (origin !== ORIGIN) return route.abort();
    const file = served.get(pathname);
    if (file) return route.fulfill({ body: Buffer.from(file) });
    // The device's settings never change here.
    if (pathname === '/__control/events') return route.fulfill({ contentType: 'text/event-stream', body: '' });
    if (pathname.startsWith('/web-page/')) return route.fulfill({ contentType: 'text/html', body: WEB_PAGE });
    return pathname === '/' ? route.fulfill({ contentType: 'text/html', body: PAGE }) : route.fulfill({ json: {} });
  });
  await page.goto(`${ORIGIN}/?page=${name}&theme=${theme}`);
  await page.locator('#drawn').waitFor({ state: 'attached' });
  return problems;
}
