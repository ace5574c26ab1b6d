/** Two requests within this time are a double tap, even on a phone that is slow to open another app. */
const DOUBLE_TAP_MS = 500;

/**
 * Returns a check for the second half of a double tap on the same thing. With it, a double tap opens another app only
 * once.
 */
export function createDoubleTapCheck(): (thing: string) => boolean {
  let last: { thing: string; at: number } | undefined;
  return (thing) => {
    const at = Date.now();
    const isSecond = last?.thing === thing && Math.abs(at - last.at) < DOUBLE_TAP_MS;
    last = { thing, at };
    return isSecond;
  };
}
