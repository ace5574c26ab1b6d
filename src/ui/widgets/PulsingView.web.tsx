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

/** The browser lets them breathe by itself: it goes on while the page that they stand for is being drawn. */
export function PulsingView({ style }: { style?: StyleProp<ViewStyle> }) {
  // As if each had begun with the first one, so that all breathe as one.
  const [phase] = useState({ animationDelay: `${-(Date.now() % (2 * STEP_MS))}ms` } as ViewStyle);
  return <View aria-hidden style={[styles.pulse, phase, style]} />;
}
