import { useRef, useState } from 'react';
import { Keyboard, type View } from 'react-native';

/** Position and size of a view in the window. */
export interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Until the keyboard has closed and the page has taken its room. */
const KEYBOARD_CLOSING_MS = 300;

/** Opens a menu or tooltip next to its anchor: `open` measures the anchor, and `place` is null while it is closed. */
export function useAnchor() {
  const anchor = useRef<View>(null);
  const [place, setPlace] = useState<Place | null>(null);
  const measure = () => anchor.current?.measureInWindow((x, y, width, height) => setPlace({ x, y, width, height }));
  const open = () => {
    if (!Keyboard.isVisible()) return measure();
    // The page moves when the keyboard closes, but an open menu would stay where it is.
    Keyboard.dismiss();
    setTimeout(measure, KEYBOARD_CLOSING_MS);
  };
  return { anchor, place, open, close: () => setPlace(null) };
}
