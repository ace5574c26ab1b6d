import type { Page, Request } from 'playwright-core';
import { LAG_MS } from '../src/api/writeAccepted';

const isChange = (request: Request): boolean => request.postData()?.includes('"query":"mutation') ?? false;

/** The returned function waits until the page has sent no request for 400 ms. The open event stream does not count. */
export function watchRequests(page: Page): () => Promise<void> {
  const running = new Set<Request>();
  let lastChange = Date.now();
  const ended = (request: Request) => {
    running.delete(request);
    lastChange = Date.now();
  };
  // After a change, the app waits this long before it refetches.
  const endedSoon = (request: Request) => setTimeout(() => ended(request), isChange(request) ? LAG_MS : 0);
  page.on('request', (request) => {
    if (request.url().endsWith('/__control/events')) return;
    running.add(request);
    lastChange = Date.now();
  });
  page.on('requestfinished', endedSoon);
  page.on('requestfailed', endedSoon);
  return async () => {
    const latest = Date.now() + 15_000;
    while ((running.size > 0 || Date.now() - lastChange < 400) && Date.now() < latest) await page.waitForTimeout(50);
  };
}
