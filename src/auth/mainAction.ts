import { createContext, type RefObject, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView, View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';

/** Where the filled button of a sign-in screen says where it stands. */
export const MainAction = createContext<RefObject<View | null> | null>(null);

/** Scrolls the filled button above the keyboard, which takes half of a small phone. */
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
