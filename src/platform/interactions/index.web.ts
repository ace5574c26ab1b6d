/** While something on the page moves, the browser has less idle time than this before the next frame. */
const NOTHING_MOVES_MS = 20;
const LATEST_MS = 10_000;

/**
 * Waits until nothing on the page moves, for 10 seconds at most. Call it before long work, which would otherwise delay
 * a frame.
 */
export function afterInteractions(): Promise<void> {
  const latest = Date.now() + LATEST_MS;
  return new Promise((resolve) => {
    const check = (idle: IdleDeadline) => {
      if (idle.timeRemaining() > NOTHING_MOVES_MS || Date.now() > latest) resolve();
      else requestIdleCallback(check);
    };
    requestIdleCallback(check);
  });
}
