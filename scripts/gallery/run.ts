/**
 * `npm run gallery`: pictures of every component in every state, in both themes and two widths, in `.cache/gallery`.
 * `npm run gallery fields sheet` draws only these pages.
 */
import { type Browser, chromium } from 'playwright-core';
import { browserOptions } from '../browser';
import { openGallery } from './open';
import { pages } from './pageNames';

const LOOKS = ['light', 'dark'].flatMap((theme) => [360, 430].map((width) => ({ theme, width })));

async function draw(browser: Browser, name: string, theme: string, width: number) {
  const page = await browser.newPage({ viewport: { width, height: 800 }, deviceScaleFactor: 1.5 });
  const problems = await openGallery(page, name, theme);
  const height = await page.evaluate(() => document.getElementById('drawn')?.scrollHeight ?? 0);
  await page.setViewportSize({ width, height: Math.max(640, height) });
  // The wheel picker scrolls to its value half a second after it is drawn.
  await page.waitForTimeout(1200);
  await page.screenshot({ path: `.cache/gallery/${name}-${theme}-${width}.png` });
  await page.close();
  for (const problem of problems) console.error(`${name} ${theme} ${width}: ${problem}`);
}

async function main() {
  const chosen = process.argv.slice(2);
  const browser = await chromium.launch(browserOptions());
  try {
    for (const name of chosen.length ? chosen : pages) {
      await Promise.all(LOOKS.map(({ theme, width }) => draw(browser, name, theme, width)));
    }
  } finally {
    await browser.close();
  }
}

main();
