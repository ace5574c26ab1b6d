import { createContext, type Ref, useEffect, useMemo, useState } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView } from '@/ui/kit/ScrollView';

export interface ScrollControl {
  /** Call it with false when the user starts to drag a control inside, and with true when the drag ends. */
  toggleScroll: (enabled: boolean) => void;
}

/** Null outside a `ScrollViewProvider`. */
export const ScrollContext = createContext<ScrollControl | null>(null);

export interface ScrollViewProviderProps extends ScrollViewProps {
  scrollEnabled?: boolean;
  ref?: Ref<ScrollView>;
}

/**
 * A scroll view that a control inside, such as a slider or a chart, can keep from scrolling while it is dragged. When
 * the parent renders again, `scrollEnabled` holds again.
 */
export function ScrollViewProvider(props: ScrollViewProviderProps) {
  const { scrollEnabled = false, children, ...rest } = props;
  const [enabled, setEnabled] = useState(scrollEnabled);
  useEffect(() => setEnabled(scrollEnabled), [props, scrollEnabled]);
  const control = useMemo(() => ({ toggleScroll: setEnabled }), []);
  return (
    <ScrollContext.Provider value={control}>
      <ScrollView {...rest} scrollEnabled={enabled}>
        {children}
      </ScrollView>
    </ScrollContext.Provider>
  );
}
