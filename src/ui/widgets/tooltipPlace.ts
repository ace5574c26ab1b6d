import type { Place } from '@/ui/kit/anchored';

const EDGE = 16;
const WIDEST = 232;
const NARROWEST = 100;

export const bubbleWidth = (wanted: number) => Math.max(NARROWEST, Math.min(WIDEST, wanted));

/** Left edges of the bubble and of its arrow, which points at the middle of the anchor. */
export function bubbleAcross({ x, width }: Place, bubble: number, windowWidth: number) {
  const arrow = x + width / 2 - 10;
  const atRightEdge = windowWidth - EDGE - bubble;
  let left = x + width / 2 - 34;
  if (left + width > bubble - 30 && atRightEdge < arrow) left = atRightEdge;
  left = Math.max(4, left);
  return { arrow, bubble: left + bubble > windowWidth ? (windowWidth - bubble) / 2 : left };
}

/** Top edges, below the anchor or above it. */
export function bubbleDown({ y, height }: Place, isTop: boolean, bubbleHeight: number) {
  return isTop ? { bubble: y - 8 - bubbleHeight, arrow: y - 20 } : { bubble: y + height + 10, arrow: y + height + 2 };
}
