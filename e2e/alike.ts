import type { Page } from '@playwright/test';
import { FRAMES } from './visits';

/** What can be pressed on view and reads like something else there, to the eye and to a screen reader. */
export const alikeOnView = (page: Page): Promise<string[]> =>
  page.evaluate((frames) => {
    const isSeen = (element: Element) => element.checkVisibility({ visibilityProperty: true, opacityProperty: true });
    const screen = [...document.querySelectorAll(frames)].filter(isSeen).at(-1) ?? document.body;
    const dialog = [...document.querySelectorAll('[role=dialog]')].filter(isSeen).at(-1);
    const pressed = '[role=button], [role=link], [role=radio], [role=checkbox], [role=tab], [role=menuitem], button, a';
    const seen = new Set<string>();
    const alike = new Set<string>();
    for (const element of (dialog ?? screen).querySelectorAll<HTMLElement>(pressed)) {
      if (!isSeen(element) || element.closest('[aria-hidden=true]')) continue;
      const words = [element.getAttribute('aria-label') ?? '', element.textContent]
        .join(' ')
        .replace(/\s+/g, ' ')
        .trim();
      if (seen.has(words)) alike.add(`alike: ${words || 'without a word'}`);
      seen.add(words);
    }
    return [...alike];
  }, FRAMES);
