import type { Page } from '@playwright/test';

/**
 * What cannot be read because its room is too narrow: texts cut off at the side, sums and words that go on in the next
 * line, and texts that touch. Names of two lines may end in "…", and what scrolls sideways may leave the screen.
 */
export const crowdedTexts = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const FIGURE = /₹\s?[\d,.]+\d|\d[\d,.]*[\d%]|\p{L}{2,}/gu;
    const MIN_GAP = 2;
    const complaints = new Set<string>();

    /** Left and right edge of what can be seen of an element, and whether the user can scroll there. */
    function roomOf(element: Element): { left: number; right: number; isScrolled: boolean } {
      let [left, right] = [0, innerWidth];
      for (let around: Element | null = element; around; around = around.parentElement) {
        const { overflowX } = getComputedStyle(around);
        if (overflowX === 'visible') continue;
        const box = around.getBoundingClientRect();
        const isScrolled = /auto|scroll/.test(overflowX) && around.scrollWidth > around.clientWidth + 1;
        if (isScrolled) return { left: Math.max(left, box.left), right: Math.min(right, box.right), isScrolled };
        left = Math.max(left, box.left);
        right = Math.min(right, box.right);
      }
      return { left, right, isScrolled: false };
    }

    const isOnTop = (element: Element, { left, top, width, height }: DOMRect) => {
      const hit = document.elementFromPoint(left + width / 2, top + height / 2);
      return Boolean(hit && (element.contains(hit) || hit.contains(element)));
    };

    const lines: { text: string; box: DOMRect; element: Element; block: Element | null }[] = [];
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      const node = walker.currentNode as Text;
      const element = node.parentElement!;
      const text = node.data.trim();
      if (!text || !element.checkVisibility({ visibilityProperty: true, opacityProperty: true })) continue;
      const range = document.createRange();
      range.selectNodeContents(node);
      const { left, right, isScrolled } = roomOf(element);
      const boxes = [...range.getClientRects()].filter((box) => box.width > 1 && box.right > left && box.left < right);
      const [first] = boxes;
      if (!first || !isOnTop(element, first)) continue;
      if (!isScrolled && boxes.some((box) => box.right > right + 1 || box.left < left - 1)) {
        complaints.add(`cut: ${text}`);
      }
      for (const found of node.data.matchAll(FIGURE)) {
        range.setStart(node, found.index);
        range.setEnd(node, found.index + found[0].length);
        const tops = new Set([...range.getClientRects()].filter(({ width }) => width > 1).map(({ top }) => top));
        if (tops.size > 1) complaints.add(`broken: ${found[0]} in ${text}`);
      }
      // Pieces of one text stand side by side without a gap.
      let block: Element | null = element;
      while (block && getComputedStyle(block).display === 'inline') block = block.parentElement;
      lines.push(...boxes.map((box) => ({ text, box, element, block })));
    }

    lines.forEach((one, index) => {
      for (const other of lines.slice(index + 1)) {
        if (one.block === other.block) continue;
        const shared = Math.min(one.box.bottom, other.box.bottom) - Math.max(one.box.top, other.box.top);
        if (shared < Math.min(one.box.height, other.box.height) / 2) continue;
        const gap = Math.max(one.box.left, other.box.left) - Math.min(one.box.right, other.box.right);
        if (gap < MIN_GAP && isOnTop(other.element, other.box)) complaints.add(`touch: ${one.text} | ${other.text}`);
      }
    });
    return [...complaints];
  });
