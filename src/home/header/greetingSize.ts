import { TEXT_STYLE } from '@/ui/theme/typography';

const { fontSize } = TEXT_STYLE.BODY1;

/** The estimated width of a letter in ems. It is rather too large than too small. */
const widthOf = (letter: string): number => (/[mw]/i.test(letter) ? 0.9 : /\p{Lu}/u.test(letter) ? 0.72 : 0.57);

/** The font size of the greeting. It is reduced if a part of the name would not fit on a line otherwise. */
export function greetingSize(name: string, room: number): number {
  const widths = name.split(/\s+/).map((word) => [...word].reduce((width, letter) => width + widthOf(letter), 0));
  return Math.min(fontSize, room / Math.max(...widths));
}
