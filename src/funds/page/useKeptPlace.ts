import { useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView, useWindowDimensions } from 'react-native';

/** Closing a long section brings the reader back to where it was opened. */
export function useKeptPlace() {
  const window = useWindowDimensions();
  const view = useRef<ScrollView>(null);
  const place = useRef({ height: 0, offset: 0, saved: 0 }).current;
  return {
    ref: view,
    scrollEventThrottle: 16,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      place.offset = nativeEvent.contentOffset.y;
    },
    onContentSizeChange(_width: number, height: number) {
      const growth = height - place.height;
      if (growth > window.height) place.saved = place.offset;
      else if (growth < -window.height) view.current?.scrollTo({ y: place.saved, animated: true });
      place.height = height;
    },
  };
}
