import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

interface Bar {
  view: View;
  isOnView: () => boolean;
}

const bars = new Set<Bar>();
const watchers = new Set<(bar: Bar) => void>();

const notify = (bar: Bar) => {
  for (const watcher of [...watchers]) watcher(bar);
};

/** Returns a `ref` for a bar or a floating button at the bottom of a screen, so that toasts appear above it. */
export function useFootBar() {
  const navigation = useContext(NavigationContext);
  const barRef = useRef<Bar>(undefined);
  // A toast stays when its screen closes, and must then keep clear of the bar of the screen below.
  useEffect(() => navigation?.addListener('focus', () => barRef.current && notify(barRef.current)), [navigation]);
  return useCallback(
    // Removes the bar when `view` is null, since react-native-web ignores a cleanup function returned by a ref.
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

/** The background of a bar at the bottom of a screen. It extends behind the phone's own buttons below the bar. */
export function useFootGround(backgroundColor: string) {
  const { bottom } = useSafeAreaInsets();
  return { backgroundColor, boxShadow: `0px ${bottom}px ${backgroundColor}` };
}

/**
 * Calls `onEdge` with the top edge of each visible bar, measured from the top of the window, now and whenever a bar
 * appears.
 */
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
