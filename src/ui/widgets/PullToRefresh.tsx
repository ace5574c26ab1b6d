import { RefreshControl } from 'react-native';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { PullToRefreshProps } from './PullToRefresh.types';
import { useRefreshing } from './useRefreshing';

/** Pass it to a list as `refreshControl`. */
export function PullToRefresh({ onRefresh, ...list }: PullToRefreshProps) {
  const theme = useTheme();
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  return (
    <RefreshControl
      {...list}
      colors={[theme[Color.Primary]]}
      onRefresh={refresh}
      progressBackgroundColor={theme[Color.BG4]}
      refreshing={isRefreshing}
      tintColor={theme[Color.Primary]}
    />
  );
}
