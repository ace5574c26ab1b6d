import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Pages side by side, turned by a swipe, by the mouse, by the arrow keys or by the caller. It needs a height: its own
 * from `style`, a free room to fill (`flex: 1`), or `fitsPage`. It may stand in a list and hold lists and further
 * pagers; at its end an inner one hands the swipe on to the outer one.
 */
export interface PagerProps {
  /** Where it starts. Whenever the caller changes it, the pager turns there. */
  page: number;
  /** Told once for each page on which the user comes to rest, never for a turn of the caller's. Pass it back as `page`. */
  onPage?: (page: number) => void;
  /** Whether a turn of the caller's slides. */
  animated?: boolean;
  /** Space between two pages. */
  gap?: number;
  /** As high as the page on view. */
  fitsPage?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** Each child is a page. All stay mounted; only the one on view can be pressed, read out or reached by keys. */
  children: ReactNode;
}
