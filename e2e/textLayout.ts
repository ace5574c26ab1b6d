import type { Page } from '@playwright/test';

/**
 * Finds texts that have too little room: cut off at the side, numbers and words that break across lines, and texts that
 * touch. Names of two lines may end in "…", and content that scrolls sideways may leave the screen.
 */
export const layoutProblems = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const FIGURE = /₹\s?[\d,.]+\d|\d[\d,.]*[\d%]|\p{L}{2,}/gu;
    const MIN_GAP = 2;
    /** How far the space at the end of a line may stick out. */
    const BLANK = 5;
    const problems = new Set<string>();

    /** The visible area of an element, and whether it scrolls sideways. */
    function roomOf(element: Element) {
      const room = { left: 0, right: innerWidth, bottom: Number.POSITIVE_INFINITY, isScrolled: false };
      for (let around: Element | null = element; around && !room.isScrolled; around = around.parentElement) {
        const { overflowX, overflowY, display } = getComputedStyle(around);
        if (display === 'inline') continue;
        const box = around.getBoundingClientRect();
        if (!/visible|auto|scroll/.test(overflowY)) room.bottom = Math.min(room.bottom, box.bottom);
        if (overflowX === 'visible') continue;
        room.left = Math.max(room.left, box.left);
        room.right = Math.min(room.right, box.right);
        room.isScrolled = /auto|scroll/.test(overflowX) && around.scrollWidth > around.clientWidth + 1;
      }
      return room;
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
      range.setStart(node, node.data.length - node.data.trimStart().length);
      range.setEnd(node, node.data.trimEnd().length);
      const { left, right, bottom, isScrolled } = roomOf(element);
      const isSeen = (box: DOMRect) => box.width > 1 && box.right > left && box.left < right && box.top < bottom - 2;
      const all = [...range.getClientRects()];
      const boxes = all.filter(isSeen);
      const [first] = boxes;
      if (!first || !isOnTop(element, first)) continue;
      const isCut = boxes.some((box) => box.right > right + BLANK || box.left < left - 1);
      const hasLostSum = text.includes('₹') && all.some((box) => box.width > 1 && !isSeen(box));
      if (!isScrolled && (isCut || hasLostSum)) problems.add(`cut: ${text}`);
      for (const found of node.data.matchAll(FIGURE)) {
        range.setStart(node, found.index);
        range.setEnd(node, found.index + found[0].length);
        const tops = new Set([...range.getClientRects()].filter(isSeen).map(({ top }) => top));
        if (tops.size > 1) problems.add(`broken: ${found[0]} in ${text}`);
      }
      // The parts of one text have no gap between them.
      let block: Element | null = element;
      while (block && getComputedStyle(block).display === 'inline') block = block.parentElement;
      lines.push(...boxes.map((box) => ({ text, box, element, block })));
    }

    for (const button of document.querySelectorAll('[role=button], [role=link]')) {
      const box = button.getBoundingClientRect();
      const { right, isScrolled } = roomOf(button.parentElement!);
      const isShown = button.checkVisibility({ visibilityProperty: true }) && isOnTop(button, box);
      if (isShown && !isScrolled && box.left < right && box.right > right + 1) {
        problems.add(`pushed out: ${button.getAttribute('aria-label') ?? button.textContent}`);
      }
    }

    lines.forEach((one, index) => {
      for (const other of lines.slice(index + 1)) {
        if (one.block === other.block) continue;
        const shared = Math.min(one.box.bottom, other.box.bottom) - Math.max(one.box.top, other.box.top);
        if (shared < Math.min(one.box.height, other.box.height) / 2) continue;
        const gap = Math.max(one.box.left, other.box.left) - Math.min(one.box.right, other.box.right);
        if (gap < MIN_GAP && isOnTop(other.element, other.box)) problems.add(`touch: ${one.text} | ${other.text}`);
      }
    });
    return [...problems];
  });
