import type { GestureResponderEvent } from 'react-native';
import { toast } from '@/platform/toast';
import { tapOf } from './tap';

type Tap = ReturnType<typeof tapOf>;

const SAME_PLACE = 20;

/** What makes two presses those of one button, beside the component itself. */
export interface Pressed {
  /** With a new label, a component counts as a new button. */
  label?: string;
  /** Components that replace each other and continue the same thing, such as the pages of a story. */
  series?: string;
}

let lastTap: Tap | undefined;
/** The last button whose press was carried out. */
let last: { button?: unknown; label?: string } = {};
/** The last button whose press showed a toast. */
let lastWithToast: unknown;

const areDoubleTap = (first: Tap, second: Tap) =>
  Math.abs(second.at - first.at) < second.within && Math.hypot(second.x - first.x, second.y - first.y) < SAME_PLACE;

/**
 * Carries out a press, but not the second half of a double tap whose first half has put something else under the
 * finger. Two quick taps on one button, or on buttons side by side, both count.
 *
 * A toast that is shown right as a button is pressed, such as "Choose a bank", is dismissed by its next press.
 */
export function pressOnce(event: GestureResponderEvent, act: () => void, { label, series }: Pressed = {}): void {
  const tap = tapOf(event);
  const isSecond = lastTap !== undefined && areDoubleTap(lastTap, tap);
  lastTap = tap;
  const button = series ?? event.currentTarget;
  if (isSecond && (button !== last.button || label !== last.label)) return;
  last = { button, label };
  // A double tap is one press.
  if (!isSecond) toast.dismiss(button);
  toast.setDefaultAbout(button);
  act();
  if (button === lastWithToast || !toast.holds(button)) return;
  // The user has gone on, so this toast does not wait until that of an earlier press has been read.
  toast.dismiss(lastWithToast);
  lastWithToast = button;
}
