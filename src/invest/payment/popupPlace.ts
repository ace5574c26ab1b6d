import type { Place } from '@/ui/kit/anchored';

const NARROWEST = 100;
const WIDEST = 232;
const EDGE = 16;

export const popupWidth = (width: number): number => Math.min(WIDEST, Math.max(NARROWEST, width));

/** The left edge of a list at its anchor. The list moves away from the right edge and never leaves the window. */
export function popupLeft(anchor: Pick<Place, 'x' | 'width'>, width: number, windowWidth: number): number {
  const middle = anchor.x + anchor.width / 2;
  const furthest = windowWidth - EDGE - width;
  const wanted = middle - 34;
  const isCrowded = wanted + anchor.width > width - 30 && furthest < middle - 10;
  const left = Math.max(4, isCrowded ? furthest : wanted);
  return left + width > windowWidth ? (windowWidth - width) / 2 : left;
}

export const popupTop = ({ y, height }: Pick<Place, 'y' | 'height'>, isAbove: boolean, listHeight: number): number =>
  isAbove ? y - 8 - listHeight : y + height + 10;
