import type { Locator } from '@playwright/test';

const STEP_MS = 16;
const STEPS = 12;

/**
 * Drags a finger over an element, to the left and upwards for values below 0, and lifts it while it moves, or after a
 * `rest` in milliseconds.
 */
export async function drag(
  on: Locator,
  { x = 0, y = 0, steps = STEPS, rest = 0 }: { x?: number; y?: number; steps?: number; rest?: number },
): Promise<void> {
  // An element that is still sliding in would move away from the finger.
  await (await on.elementHandle())?.waitForElementState('stable');
  await on.scrollIntoViewIfNeeded();
  const box = await on.boundingBox();
  if (!box) throw new Error('Nothing to drag over.');
  const start = { x: box.x + (box.width - x) / 2, y: box.y + (box.height - y) / 2 };
  const session = await on.page().context().newCDPSession(on.page());
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [start]);
  for (let step = 1; step <= steps; step += 1) {
    await touch('touchMove', [{ x: start.x + (x * step) / steps, y: start.y + (y * step) / steps }]);
    await on.page().waitForTimeout(STEP_MS);
  }
  if (rest) {
    await on.page().waitForTimeout(rest);
    await touch('touchMove', [{ x: start.x + x, y: start.y + y + 1 }]);
  }
  await touch('touchEnd', []);
  await session.detach();
}

/** Flicks a wheel to an offset, around which it keeps moving a little: the next press comes before it stops. */
export async function flick(wheel: Locator, offset: number): Promise<void> {
  await wheel.dispatchEvent('touchstart');
  await wheel.evaluate((list, end) => {
    list.style.scrollSnapType = 'none';
    let beside = 4;
    setInterval(() => {
      beside = 9 - beside;
      list.scroll(end + beside, end + beside);
    }, 16);
  }, offset);
  await wheel.dispatchEvent('touchend');
}
