/** While something moves, less is left until the next frame. */
const NOTHING_MOVES_MS = 20;
const LATEST_MS = 10_000;

/** Waits until nothing moves on the screen, for some seconds at most: long work holds up no frame then. */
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
