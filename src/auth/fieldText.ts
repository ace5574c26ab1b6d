const LARGEST = 30;
const SMALLEST = 16;
/** The average width of a letter, relative to the font size. */
const LETTER = 0.52;

/** The font size of a field: large, but smaller for a long text, so that all of it is visible. */
export function fieldTextSize(text: string, width: number): number {
  const fitting = Math.floor(width / (LETTER * Math.max(text.length, 1)));
  return Math.min(LARGEST, Math.max(SMALLEST, fitting));
}
