import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { Spinner } from '@/ui/kit/Spinner';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { PullToRefreshProps } from './PullToRefresh.types';
import { useRefreshing } from './useRefreshing';

/** How far the spinner can be pulled down, and how far it must be pulled to refresh. */
const MAX_PULL = 72;
const REFRESH_PULL = 48;
/** The spinner moves half as far as the finger. */
const DRAG = 0.5;

const styles = StyleSheet.create({
  list: { flex: 1 },
  disc: {
    position: 'absolute',
    top: -40,
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: DIMENS.borderWidth,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});

const touchY = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.touches[0]?.pageY ?? 0;

/** Replaces React Native's `RefreshControl`, which does not work in a browser. */
export function PullToRefresh({ onRefresh, style, children }: PullToRefreshProps) {
  const theme = useTheme();
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  const frame = useRef<View>(null);
  const start = useRef<number>(undefined);
  const [pulled, setPulled] = useState(0);
  const isAtTop = () => ((frame.current as unknown as HTMLElement).firstElementChild?.scrollTop ?? 0) <= 0;
  const follow = (event: GestureResponderEvent) => {
    if (start.current === undefined) return;
    const distance = (touchY(event) - start.current) * DRAG;
    setPulled(isAtTop() ? Math.min(MAX_PULL, Math.max(0, distance)) : 0);
  };
  const release = () => {
    if (pulled >= REFRESH_PULL) refresh();
    start.current = undefined;
    setPulled(0);
  };
  const offset = isRefreshing ? REFRESH_PULL : pulled;
  return (
    <View
      onTouchCancel={release}
      onTouchEnd={release}
      onTouchMove={follow}
      onTouchStart={(event) => {
        start.current = isAtTop() ? touchY(event) : undefined;
      }}
      ref={frame}
      style={[styles.list, style]}
    >
      {children}
      {offset > 0 ? (
        <View
          style={[
            styles.disc,
            {
              backgroundColor: theme[Color.BG4],
              borderColor: theme[Color.Border1],
              transform: [{ translateY: offset }],
            },
          ]}
        >
          <Spinner isStill={!isRefreshing} />
        </View>
      ) : null}
    </View>
  );
}
