import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

export interface FadeInProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Stands there at once, for content that nobody has waited for. */
  isStill?: boolean;
}

const FADE_MS = 1000;

/** Content comes up when it is first drawn, and can be read after a quarter of the way. */
export function FadeIn({ children, style, isStill = false }: FadeInProps) {
  const opacity = useRef(new Animated.Value(isStill ? 1 : 0)).current;
  useEffect(() => {
    const coming = { toValue: 1, duration: FADE_MS, easing: Easing.out(Easing.cubic), useNativeDriver: true };
    if (!isStill) Animated.timing(opacity, coming).start();
  }, [opacity]);
  return <Animated.View style={[{ opacity }, style]}>{children}</Animated.View>;
}
