const LARGEST = 30;
const SMALLEST = 16;
/** A letter of the typeface is about this wide, measured in its size. */
const LETTER = 0.52;

/** The fields draw large; a long address is drawn smaller, so that it can be read whole. */
export function fieldTextSize(text: string, width: number): number {
  const fitting = Math.floor(width / (LETTER * Math.max(text.length, 1)));
  return Math.min(LARGEST, Math.max(SMALLEST, fitting));
}
