import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface FadeInProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Shows the content without fading, for content that did not have to load. */
  isStill?: boolean;
}

/** Not 0: the content replaces a grey placeholder, and an empty frame between the two would flicker. */
export const START_OPACITY = 0.3;
export const FADE_MS = 1000;
