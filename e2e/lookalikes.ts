import type { Page } from '@playwright/test';

export interface Reading {
  /** All words of the page, or of the sheet over it. */
  words: string;
  /** Controls that can't be told from another one. */
  lookalikes: string[];
}

/**
 * Reads what is visible. Two controls look alike if their words are equal, and so are the words of the rows or cards
 * that contain them. Pictures don't count.
 */
export const findLookalikes = (page: Page): Promise<Reading> =>
  page.evaluate(() => {
    const PRESSABLE = '[role=button], [role=link], [role=radio], [role=checkbox], [role=menuitem], [role=tab], a';
    const isSeen = (element: Element) => {
      const { left, right, width, height } = element.getBoundingClientRect();
      const isInView = width > 0 && height > 0 && right > 0 && left < innerWidth;
      return isInView && element.checkVisibility({ visibilityProperty: true, opacityProperty: true });
    };
    function wordsOf(element: Element): string {
      const words: string[] = [];
      const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
      for (let node: Node | null = element; node; node = walker.nextNode()) {
        if (node instanceof HTMLInputElement) words.push(node.value);
        if (node instanceof Element) words.push(node.getAttribute('aria-label') ?? '');
        else if (isSeen(node.parentElement!)) words.push(node.textContent ?? '');
      }
      return words.filter((text) => text.trim()).join(' ');
    }
    /** The largest element around a control that does not contain the other one. */
    function rowOf(one: Element, other: Element): Element {
      let row = one;
      while (row.parentElement && !row.parentElement.contains(other)) row = row.parentElement;
      return row;
    }
    // What is below a sheet can't be pressed.
    const sheet = [...document.querySelectorAll('[role=dialog], [role=menu]')].filter(isSeen).at(-1);
    const screen = [...document.querySelectorAll('[data-testid^="screen "]')].filter(isSeen).at(-1);
    const all = sheet ?? screen ?? document.body;
    const things = [...all.querySelectorAll(PRESSABLE)]
      .filter(isSeen)
      .map((element) => ({ element, words: wordsOf(element) }));
    const lookalikes = new Set<string>();
    for (const [index, { element, words }] of things.entries()) {
      for (const other of things.slice(index + 1)) {
        if (other.words !== words || element.contains(other.element)) continue;
        if (wordsOf(rowOf(element, other.element)) === wordsOf(rowOf(other.element, element))) lookalikes.add(words);
      }
    }
    return { words: wordsOf(all), lookalikes: [...lookalikes] };
  });
