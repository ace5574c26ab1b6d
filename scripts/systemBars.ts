import type { Page } from 'playwright-core';

/** The heights of a phone's status bar and of its bar with three buttons. Both lie over the app. */
export const SYSTEM_BARS = { top: 32, bottom: 48 };

/** From now on, the browser tells the page about these bars, as a phone does. */
export async function addSystemBars(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets: SYSTEM_BARS });
}
