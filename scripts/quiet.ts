import type { Page, Request } from 'playwright-core';

/** The returned function waits until the page has sent no request for 400 ms. The open event stream does not count. */
export function watchRequests(page: Page): () => Promise<void> {
  const running = new Set<Request>();
  let lastChange = Date.now();
  const ended = (request: Request) => {
    running.delete(request);
    lastChange = Date.now();
  };
  page.on('request', (request) => {
    if (request.url().endsWith('/__control/events')) return;
    running.add(request);
    lastChange = Date.now();
  });
  page.on('requestfinished', ended);
  page.on('requestfailed', ended);
  return async () => {
    const latest = Date.now() + 15_000;
    while ((running.size > 0 || Date.now() - lastChange < 400) && Date.now() < latest) await page.waitForTimeout(50);
  };
}
