/** A number is a height; a text up to 100 ("80%", "80") is a percentage of the window; all else fits the content. */
export function fixedHeight(height: number | string | undefined, windowHeight: number): number | undefined {
  if (!height) return undefined;
  if (typeof height === 'number') return height;
  const percentage = Number.parseInt(height, 10);
  return percentage > 0 && percentage <= 100 ? (windowHeight * percentage) / 100 : undefined;
}
