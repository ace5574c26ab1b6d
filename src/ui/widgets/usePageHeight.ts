import { useState } from 'react';
import type { LayoutChangeEvent, ViewStyle } from 'react-native';

/** Measures the pages of a pager that is as high as its visible page. */
export function usePageHeight(page: number) {
  const [heights, setHeights] = useState<Record<number, number>>({});
  const measure =
    (index: number) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const { height } = nativeEvent.layout;
      setHeights((before) => (before[index] === height ? before : { ...before, [index]: height }));
    };
  const style: ViewStyle = { height: heights[page] };
  return { measure, style };
}
