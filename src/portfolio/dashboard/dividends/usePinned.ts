import { useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';

const SHADOW: ViewStyle = { elevation: 4, boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.1)' };

/** Adds a shadow to the sticky header of a list once the content above it has scrolled away. */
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
