import { useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, useWindowDimensions } from 'react-native';
import type { ScrollView } from '@/ui/kit/ScrollView';

/** When the user closes a long section, scrolls back to where they have opened it. */
export function useScrollRestore() {
  const window = useWindowDimensions();
  const view = useRef<ScrollView>(null);
  const state = useRef({ height: 0, offset: 0, saved: 0 }).current;
  return {
    ref: view,
    scrollEventThrottle: 16,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      state.offset = nativeEvent.contentOffset.y;
    },
    onContentSizeChange(_width: number, height: number) {
      const growth = height - state.height;
      if (growth > window.height) state.saved = state.offset;
      else if (growth < -window.height) view.current?.scrollTo({ y: state.saved, animated: true });
      state.height = height;
    },
  };
}
