import { createContext, useContext, useEffect, useRef } from 'react';
import { useWindowDimensions, type View } from 'react-native';
import type { ScrollView } from '@/ui/kit/ScrollView';
import type { Component } from '../types';
import { useDrawing } from './Draw';

/** Keeps the heading above the error in sight. */
const ROOM_ABOVE = 48;

const FirstError = createContext<(place: View) => void>(() => {});
export const FirstErrorProvider = FirstError.Provider;

/** Scrolls a page that opens with errors to the first one. `isShown`: its content is drawn, not placeholders. */
export function useFirstErrorInSight(isShown: boolean) {
  const { height } = useWindowDimensions();
  const page = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const isOpen = useRef(false);
  const show = useRef((place: View) => {
    if (isOpen.current || !content.current) return;
    isOpen.current = true;
    place.measureLayout(content.current, (_left, top, _width, size) => {
      if (top + size > height / 2) page.current?.scrollTo({ y: Math.max(0, top - ROOM_ABOVE), animated: false });
    });
  }).current;
  // Runs after the effects of the content, so that errors that come later move nothing.
  useEffect(() => {
    isOpen.current = isShown;
  }, [isShown]);
  return { page, content, show };
}

/** The ref to the view of a component that may show an error. A field that the user has changed shows none. */
export function useErrorPlace(component: Component) {
  const place = useRef<View>(null);
  const show = useContext(FirstError);
  const { typed } = useDrawing();
  useEffect(() => {
    const isChanged = 'node' in component && typed.has(component.node);
    if (component.errorText && !isChanged && place.current) show(place.current);
  }, []);
  return place;
}
