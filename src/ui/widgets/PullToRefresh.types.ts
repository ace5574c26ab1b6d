import type { RefreshControlProps } from 'react-native';

/** The list itself passes `style` and `children`. */
export interface PullToRefreshProps extends Pick<RefreshControlProps, 'style' | 'children'> {
  /** Resolves once the new data are there, or rejects. */
  onRefresh: () => Promise<unknown>;
}
