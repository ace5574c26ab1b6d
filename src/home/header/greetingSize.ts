import { TEXT_STYLE } from '@/ui/theme/typography';

const { fontSize } = TEXT_STYLE.BODY1;

/** In ems, rather too much than too little. */
const widthOf = (letter: string): number => (/[mw]/i.test(letter) ? 0.9 : /\p{Lu}/u.test(letter) ? 0.72 : 0.57);

/** The size in which no name of the greeting breaks in its middle: the usual one, or a smaller one. */
export function greetingSize(name: string, room: number): number {
  const widths = name.split(/\s+/).map((word) => [...word].reduce((width, letter) => width + widthOf(letter), 0));
  return Math.min(fontSize, room / Math.max(...widths));
}
