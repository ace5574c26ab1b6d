import type { RefreshControlProps } from 'react-native';

/** The list hands over its place and its content. */
export interface PullToRefreshProps extends Pick<RefreshControlProps, 'style' | 'children'> {
  /** Ends once the newer data are there, or have failed. */
  onRefresh: () => Promise<unknown>;
}
