import { useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';

const SHADOW: ViewStyle = { elevation: 4, boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.1)' };

/** What is pinned to the top of a list gets a shadow once the head above it has scrolled away. */
export function usePinned() {
  const [headHeight, setHeadHeight] = useState(Number.POSITIVE_INFINITY);
  const [isPinned, setPinned] = useState(false);
  return {
    onHeadLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeadHeight(nativeEvent.layout.height),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setPinned(nativeEvent.contentOffset.y > headHeight * 0.9),
    shadow: isPinned ? SHADOW : null,
  };
}
