import { createContext, type Ref, useEffect, useMemo, useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

export interface ScrollControl {
  /** False while a control inside is being dragged, true when the finger has left it. */
  toggleScroll: (enabled: boolean) => void;
}

/** Null outside a `ScrollViewProvider`. */
export const ScrollContext = createContext<ScrollControl | null>(null);

export interface ScrollViewProviderProps extends ScrollViewProps {
  scrollEnabled?: boolean;
  ref?: Ref<ScrollView>;
}

/** A scroll view whose dragged children can hold it still. A redraw of the screen around it undoes their hold. */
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
