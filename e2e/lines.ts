import type { Page } from '@playwright/test';

/** Runs in the page from its start, and reports each line of text whenever it appears. */
function watchLines() {
  let before = new Map<string, number>();
  const look = () => {
    // biome-ignore lint/performance/useDomNodeTextContent: covered screens stay in the page, and only this leaves them out.
    const lines = (document.body?.innerText ?? '').split('\n').map((line) => line.trim());
    const shown = new Map<string, number>();
    const fresh = lines.filter((line) => {
      if (!line) return false;
      // Two cards may show the same line.
      const times = (shown.get(line) ?? 0) + 1;
      shown.set(line, times);
      return times > (before.get(line) ?? 0);
    });
    before = shown;
    const { told: message } = window as unknown as { told?: (lines: string[]) => void };
    if (fresh.length > 0) message?.(fresh);
  };
  new MutationObserver(look).observe(document, { childList: true, characterData: true, subtree: true });
  Object.assign(window, { look });
}

/**
 * Collects every line that appears from the start of the app on, in order, including lines that have disappeared again.
 */
export async function readLines(page: Page, lines: string[] = []): Promise<string[]> {
  await page.exposeFunction('told', (fresh: string[]) => void lines.push(...fresh));
  await page.addInitScript(watchLines);
  return lines;
}
