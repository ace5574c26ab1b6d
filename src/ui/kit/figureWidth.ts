/** Widths of Nunito's signs in ems, by weight: regular, semi-bold, bold. */
const SIGNS: Record<string, readonly [number, number, number]> = {
  ',': [0.228, 0.237, 0.248],
  '.': [0.228, 0.237, 0.248],
  ' ': [0.258, 0.264, 0.271],
  '\u00a0': [0.258, 0.264, 0.271],
  '-': [0.424, 0.429, 0.435],
  '(': [0.317, 0.336, 0.358],
  ')': [0.317, 0.336, 0.358],
  '%': [0.93, 0.937, 0.945],
  C: [0.673, 0.676, 0.68],
  r: [0.358, 0.373, 0.392],
};
/** Digits, ₹ and + are all equally wide. */
const DIGIT = 0.6;
const WEIGHTS: Record<string, number> = { 'Nunito-Regular': 0, 'Nunito-SemiBold': 1 };

/** Shorter ones have room everywhere. */
const HAS_LONG_FIGURE = /[\d₹+(-][\d₹%,.()+\u00a0-]{6}/;
const IS_FIGURE = /^[\d₹%,.()+ \u00a0Cr-]+$/;

/** Whether the text has a figure that could be wider than its room. */
export const hasLongFigure = (text: string): boolean => HAS_LONG_FIGURE.test(text);

/** How wide a text has to be, in ems, so that none of its figures is cut or broken. */
export function figureWidth(text: string, fontFamily = '', isOneLine = false): number {
  const weight = WEIGHTS[fontFamily] ?? 2;
  const widthOf = (figure: string) => [...figure].reduce((width, sign) => width + (SIGNS[sign]?.[weight] ?? DIGIT), 0);
  // Between two lines stands an ordinary blank; the others hold a figure together.
  const pieces = isOneLine && IS_FIGURE.test(text) ? [text] : text.split(/[ \n]/);
  return Math.max(0, ...pieces.filter((piece) => IS_FIGURE.test(piece)).map(widthOf));
}

/** The size in which a figure on one line fits into a known room: its own, or a smaller one. */
export const sizeWithin = (room: number, text: string, own: { textSize: number; fontFamily: string }): number =>
  Math.min(own.textSize, room / figureWidth(text, own.fontFamily, true));
