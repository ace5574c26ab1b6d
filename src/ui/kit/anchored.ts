import { useRef, useState } from 'react';
import type { View } from 'react-native';

/** Position and size of a view in the window. */
export interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Opens a menu or tooltip next to its anchor: `open` measures the anchor, and `place` is null while it is closed. */
export function useAnchor() {
  const anchor = useRef<View>(null);
  const [place, setPlace] = useState<Place | null>(null);
  return {
    anchor,
    place,
    open: () => anchor.current?.measureInWindow((x, y, width, height) => setPlace({ x, y, width, height })),
    close: () => setPlace(null),
  };
}
