import { createContext, type RefObject, useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import type { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';

/** The ref to the main button of a sign-in screen, which `AuthButton` sets. */
export const MainAction = createContext<RefObject<View | null> | null>(null);

/** Scrolls the main button above the keyboard, which covers half of a small phone. */
export function useActionInSight() {
  const page = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const action = useRef<View>(null);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const room = nativeEvent.layout.height - DIMENS.margin;
    if (!content.current) return;
    action.current?.measureLayout(content.current, (_left, top, _width, height) =>
      page.current?.scrollTo({ y: Math.max(0, top + height - room) }),
    );
  };
  return { action, content, scroll: { ref: page, onLayout } };
}
