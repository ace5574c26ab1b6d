import { useRef, useState } from 'react';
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
  // A page may be empty until it is first shown. The pager keeps its height meanwhile, or the list around it would jump.
  const height = useRef<number>(undefined);
  height.current = heights[page] || height.current;
  const style: ViewStyle = { height: height.current };
  return { measure, style };
}
