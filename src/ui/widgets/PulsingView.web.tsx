import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

const STEP_MS = 700;

const styles = StyleSheet.create({
  pulse: {
    animationKeyframes: { '0%': { opacity: 1 }, '100%': { opacity: 0.5 } },
    animationDuration: `${STEP_MS}ms`,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});

/** A CSS animation, so that the shape keeps pulsing while JavaScript renders the page. */
export function PulsingView({ style }: { style?: StyleProp<ViewStyle> }) {
  // A start in the past, taken from the clock, so that all shapes pulse together.
  const [phase] = useState({ animationDelay: `${-(Date.now() % (2 * STEP_MS))}ms` } as ViewStyle);
  return <View aria-hidden style={[styles.pulse, phase, style]} />;
}
