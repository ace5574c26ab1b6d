import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Pages side by side. The user turns them by a swipe, by the mouse or by the arrow keys, the caller by changing `page`.
 *
 * A pager needs a height: a fixed one in `style`, the free space (`flex: 1`), or `fitsPage`. It can be inside a list,
 * and contain lists and other pagers. A swipe beyond the last page of an inner pager turns the outer one.
 */
export interface PagerProps {
  /** The first page to show. The pager turns to another page when the caller changes it. */
  page: number;
  /**
   * Called once for each page to which the user has turned, but not for a change by the caller. Pass it back as `page`.
   */
  onPage?: (page: number) => void;
  /** Whether a change by the caller is animated. */
  animated?: boolean;
  /** Space between two pages. */
  gap?: number;
  /** Makes the pager as high as the visible page. */
  fitsPage?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /**
   * Each child is a page. All pages stay mounted, but only the visible one reacts to touch, keyboard and screen reader.
   */
  children: ReactNode;
}
