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

/** A CSS animation, so that it keeps running while JavaScript renders the rest of the page. */
export function FadeIn({ children, style, isStill = false }: FadeInProps) {
  const [wasStill] = useState(isStill);
  return <View style={[!wasStill && styles.fadeIn, style]}>{children}</View>;
}
