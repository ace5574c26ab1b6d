/**
 * A number is the height above the phone's own bar, `inset`; a text up to 100 ("80%", "80") is a percentage of the
 * window; all else fits the content.
 */
export function fixedHeight(height: number | string | undefined, windowHeight: number, inset: number) {
  if (!height) return undefined;
  if (typeof height === 'number') return height + inset;
  const percentage = Number.parseInt(height, 10);
  return percentage > 0 && percentage <= 100 ? (windowHeight * percentage) / 100 : undefined;
}
