/** The halves of a double tap are closer than this, also on a phone that is slow to open another app. */
const DOUBLE_TAP_MS = 500;

/** Tells whether this is asked for by the second half of a double tap: one that opens another app opens it once. */
export function createDoubleTapCheck(): (thing: string) => boolean {
  let last: { thing: string; at: number } | undefined;
  return (thing) => {
    const at = Date.now();
    const isSecond = last?.thing === thing && Math.abs(at - last.at) < DOUBLE_TAP_MS;
    last = { thing, at };
    return isSecond;
  };
}
