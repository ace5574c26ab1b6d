import { DIMENS } from '@/ui/theme/dimens';

const ROOM = DIMENS.margin;
const LEAST_ROOM = DIMENS.mediumMargin;

/**
 * The padding at both sides of each title. Titles that nearly fit get less padding. If that is not enough, they get
 * slightly more, so that one of them is cut at the edge and shows that there are others.
 */
export function tabRoom(titleWidths: readonly number[], barWidth: number): number {
  const all = titleWidths.reduce((sum, width) => sum + width, 0);
  const share = (barWidth - all) / (2 * titleWidths.length);
  if (share >= LEAST_ROOM) return Math.min(ROOM, share);
  let before = 0;
  let room = ROOM;
  titleWidths.forEach((width, index) => {
    const toCentre = before + width / 2;
    if (toCentre + (2 * index + 1) * ROOM <= barWidth) room = (barWidth - toCentre) / (2 * index + 1);
    before += width;
  });
  return Math.min(room, 2 * ROOM);
}
