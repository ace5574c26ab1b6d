import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface FadeInProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Stands there at once, for content that nobody has waited for. */
  isStill?: boolean;
}

/** Never quite away: it takes the place of a grey shape, and an empty moment between the two would flicker. */
export const START_OPACITY = 0.3;
export const FADE_MS = 1000;
