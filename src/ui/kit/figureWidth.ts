/** Widths of Nunito's characters in ems, by weight: regular, semi-bold, bold. */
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

/** Shorter figures fit everywhere. */
const HAS_LONG_FIGURE = /[\d₹+(-][\d₹%,.()+\u00a0-]{6}/;
const IS_FIGURE = /^[\d₹%,.()+ \n\u00a0Cr-]+$/;

/** Whether the text contains a figure, such as "+ ₹ 1,55,360", that may be too wide for its space. */
export const hasLongFigure = (text: string): boolean => HAS_LONG_FIGURE.test(text);

/**
 * Width in ems of a figure, or of several with spaces between them. 0 for the font Inter, whose widths are not known
 * here: a guess that is too wide would make the text look squeezed, and it would shrink.
 */
export function figureWidth(figure: string, fontFamily = ''): number {
  if (fontFamily.startsWith('Inter')) return 0;
  const weight = WEIGHTS[fontFamily] ?? 2;
  return [...figure].reduce((width, sign) => width + (SIGNS[sign]?.[weight] ?? DIGIT), 0);
}

/**
 * The figures in a text, each of which must stay on one line. Ordinary spaces separate them; the spaces within a figure
 * are non-breaking.
 */
export const figuresOf = (text: string): string[] => text.split(/[ \n]/).filter(isFigure);

/** Whether the text consists of figures only. */
export const isFigure = (text: string): boolean => IS_FIGURE.test(text);

/** The font size in which a figure fits on one line of a known width: the preferred size or a smaller one. */
export const sizeWithin = (room: number, text: string, preferred: { textSize: number; fontFamily: string }): number =>
  Math.min(preferred.textSize, room / figureWidth(text, preferred.fontFamily));
