import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { FADE_MS, type FadeInProps, START_OPACITY } from './FadeIn.types';

/** Fades its content in when it is first rendered. Use it for content that replaces a placeholder. */
export function FadeIn({ children, style, isStill = false }: FadeInProps) {
  const opacity = useRef(new Animated.Value(isStill ? 1 : START_OPACITY)).current;
  useEffect(() => {
    const fade = { toValue: 1, duration: FADE_MS, easing: Easing.out(Easing.cubic), useNativeDriver: true };
    if (!isStill) Animated.timing(opacity, fade).start();
  }, [opacity]);
  return <Animated.View style={[{ opacity }, style]}>{children}</Animated.View>;
}
