import type { GestureResponderEvent } from 'react-native';
import { toast } from '@/platform/toast';
import { tapOf } from './tap';

type Tap = ReturnType<typeof tapOf>;

const SAME_PLACE = 20;

/** What makes two presses those of one thing, beside the piece itself. */
export interface Pressed {
  /** A piece with a new label is a new thing. */
  label?: string;
  /** Pieces that take each other's place and go on with the same, as the pages of a story do. */
  series?: string;
}

let lastTap: Tap | undefined;
/** What has last acted on a press. */
let last: { piece?: unknown; label?: string } = {};

const areDoubleTap = (first: Tap, second: Tap) =>
  Math.abs(second.at - first.at) < second.within && Math.hypot(second.x - first.x, second.y - first.y) < SAME_PLACE;

/**
 * Acts on a press, but not on the second half of a double tap whose first has put something else under the finger. Two
 * quick taps on one thing, or on things side by side, both count.
 *
 * What was told right as the same piece was pressed before, as that a choice is missing, ends now unless it is told anew.
 */
export function pressOnce(event: GestureResponderEvent, act: () => void, { label, series }: Pressed = {}): void {
  const tap = tapOf(event);
  const isSecond = lastTap !== undefined && areDoubleTap(lastTap, tap);
  lastTap = tap;
  const piece = series ?? event.currentTarget;
  if (isSecond && (piece !== last.piece || label !== last.label)) return;
  last = { piece, label };
  const before = toast.latestId();
  toast.answering(piece, act);
  // A double tap is one press.
  if (!isSecond) toast.dismiss(({ answers, id }) => answers === piece && id <= before);
}
