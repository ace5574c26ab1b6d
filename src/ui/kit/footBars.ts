import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useRef } from 'react';
import type { View } from 'react-native';

interface Bar {
  view: View;
  isOnView: () => boolean;
}

const bars = new Set<Bar>();
const watchers = new Set<(bar: Bar) => void>();

const notify = (bar: Bar) => {
  for (const watcher of [...watchers]) watcher(bar);
};

/** The answer is the `ref` of what stands or floats at a screen's foot, so that a toast stands above it. */
export function useFootBar() {
  const navigation = useContext(NavigationContext);
  const barRef = useRef<Bar>(undefined);
  // A toast outlives the screen that it came up on: the bar of the one below stands under it then.
  useEffect(() => navigation?.addListener('focus', () => barRef.current && notify(barRef.current)), [navigation]);
  return useCallback(
    // Forgets its bar at null, since the browser's views drop a function that a ref gives back for that.
    (view: View | null) => {
      if (barRef.current) bars.delete(barRef.current);
      barRef.current = undefined;
      if (!view) return;
      barRef.current = { view, isOnView: () => navigation?.isFocused() ?? true };
      bars.add(barRef.current);
      notify(barRef.current);
    },
    [navigation],
  );
}

/** Tells the upper edge of each bar on view, measured from the window's top, and of those that come up later. */
export function watchFootBars(onEdge: (top: number) => void): () => void {
  const measure = ({ view, isOnView }: Bar) => {
    if (!isOnView()) return;
    view.measureInWindow((_x, y, _width, height) => {
      if (height > 0 && watchers.has(measure)) onEdge(y);
    });
  };
  watchers.add(measure);
  for (const bar of bars) measure(bar);
  return () => {
    watchers.delete(measure);
  };
}
