import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { FADE_MS, type FadeInProps, START_OPACITY } from './FadeIn.types';

const styles = StyleSheet.create({
  fadeIn: {
    animationKeyframes: { '0%': { opacity: START_OPACITY } },
    animationDuration: `${FADE_MS}ms`,
    animationTimingFunction: 'cubic-bezier(0.33, 1, 0.68, 1)',
  } as ViewStyle,
});

/** The browser moves it by itself: it goes on while the rest of the page is being drawn. */
export function FadeIn({ children, style, isStill = false }: FadeInProps) {
  const [wasStill] = useState(isStill);
  return <View style={[!wasStill && styles.fadeIn, style]}>{children}</View>;
}
