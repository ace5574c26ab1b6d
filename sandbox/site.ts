import { existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { OPENING_LINK } from '@/names/control';
import theme from '../src/ui/theme/theme.json';
import type { Person } from './people';

const PAGES = fileURLToPath(new URL('./pages', import.meta.url));

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

/** A file of the browser build, or null if there is none with this name. */
export function builtFile(folder: string, pathname: string): Response | null {
  const path = join(folder, normalize(decodeURIComponent(pathname === '/' ? '/index.html' : pathname)));
  if (!path.startsWith(folder) || !existsSync(path) || !statSync(path).isFile()) return null;
  return new Response(readFileSync(path), {
    headers: {
      'content-type': TYPES[extname(path)] ?? 'application/octet-stream',
      'cache-control': 'no-cache',
    },
  });
}

/** The app's own colours, as variables: "--primary". */
const COLOURS = Object.entries(theme.base).map(([name, { light, dark }]) => `--${name}:light-dark(${light},${dark})`);
const STYLE = `:root{${COLOURS.join(';')}}\n${readFileSync(join(PAGES, 'style.css'), 'utf8')}`;

const LETTERS = fileURLToPath(new URL('../node_modules/@expo-google-fonts/nunito', import.meta.url));
/** The letters of the app, for web pages. */
export const fontFile = (pathname: string) =>
  pathname.startsWith('/fonts/') ? builtFile(LETTERS, pathname.slice('/fonts'.length)) : null;

export function htmlPage(title: string, body: string, head = ''): Response {
  return new Response(
    `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>${STYLE}</style>${head}<h1>${title}</h1>${body}</html>`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  );
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`);
}

export const tableOf = (rows: readonly (readonly [name: string, value: string])[]) =>
  `<table>${rows.map(([name, value]) => `<tr><th>${escapeHtml(name)}<td>${escapeHtml(value)}`).join('')}</table>`;

/**
 * A link to the product opens the app in the same tab. The app takes the link from the tab's storage, also where it is
 * shown in a frame.
 */
export function productLink(pathname: string): Response | null {
  if (!pathname.startsWith('/links/')) return null;
  const page = `<!doctype html><script>sessionStorage.${OPENING_LINK}=location.href;location.replace('/')</script>`;
  return new Response(page, { headers: { 'content-type': 'text/html' } });
}

/** A button that posts its label to the page's own address and reloads it, without a new entry in the history. */
export const payButton = (label: string) =>
  `<button class="main" onclick="this.disabled=true;fetch(location,{method:'POST',body:this.textContent}).finally(()=>location.reload())">${escapeHtml(label)}</button>`;

/** Height of the web site's own header, by page. The app hides it behind its own. */
const HEAD_HEIGHTS: Record<string, number> = { 'save.rent': 60, 'MyAccount.start': 60, 'paytax.HraCalculator': 180 };

const siteHead = (height: number) =>
  `<div style="height:${height}px;margin:-1.5rem -1rem 1.5rem;background:var(--primary)"></div>`;

/**
 * A page of the web site: "/pages/s/terms" is the file `pages/s.terms.html`, whose first line is the title. The footer
 * names the user whose session was sent. The phone's own browser sends none.
 */
export function sitePage(pathname: string, visitor: Person | undefined): Response | null {
  if (!pathname.startsWith('/pages/')) return null;
  const name = pathname.slice('/pages/'.length).replace(/\/$/, '').replaceAll('/', '.');
  if (!/^[\w.-]+$/.test(name)) return null;
  const file = join(PAGES, `${name}.html`);
  if (!existsSync(file)) return null;
  const [title = '', ...body] = readFileSync(file, 'utf8').split('\n');
  const foot = visitor ? `<footer>Account of ${escapeHtml(visitor.fullName || visitor.email)}</footer>` : '';
  return htmlPage(title, body.join('\n') + foot, siteHead(HEAD_HEIGHTS[name] ?? 0));
}
