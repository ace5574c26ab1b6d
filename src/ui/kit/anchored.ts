import { useRef, useState } from 'react';
import type { View } from 'react-native';

/** Where a piece stands in the window. */
export interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Opens a layer at the place of its anchor, once that has been measured. */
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
