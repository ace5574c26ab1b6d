import type { Locator } from '@playwright/test';

const STEP_MS = 16;
const STEPS = 12;

/** A finger that drags over a piece of the page, to the left and upwards below 0, and lets go while it moves. */
export async function drag(on: Locator, { x = 0, y = 0 }: { x?: number; y?: number }): Promise<void> {
  // What still slides in would be gone from under the finger.
  await (await on.elementHandle())?.waitForElementState('stable');
  await on.scrollIntoViewIfNeeded();
  const box = await on.boundingBox();
  if (!box) throw new Error('Nothing to drag over.');
  const start = { x: box.x + (box.width - x) / 2, y: box.y + (box.height - y) / 2 };
  const session = await on.page().context().newCDPSession(on.page());
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [start]);
  for (let step = 1; step <= STEPS; step += 1) {
    await touch('touchMove', [{ x: start.x + (x * step) / STEPS, y: start.y + (y * step) / STEPS }]);
    await on.page().waitForTimeout(STEP_MS);
  }
  await touch('touchEnd', []);
  await session.detach();
}
