import { useEffect } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

/** All grey shapes breathe as one, and only while there are any. */
const strength = new Animated.Value(1);
let drawn = 0;
const step = (toValue: number) =>
  Animated.timing(strength, { toValue, duration: 700, useNativeDriver: NATIVE_DRIVER, isInteraction: false });
const breath = Animated.loop(Animated.sequence([step(0.5), step(1)]));

function useBreath() {
  useEffect(() => {
    drawn += 1;
    if (drawn === 1) breath.start();
    return () => {
      drawn -= 1;
      if (drawn === 0) breath.reset();
    };
  }, []);
  return strength;
}

/** The grey shape of something that is still loading. */
export function Placeholder({ style }: { style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  const opacity = useBreath();
  return (
    <Animated.View
      aria-hidden
      style={[{ height: 12, borderRadius: DIMENS.radius4, backgroundColor: theme[Color.InputBg], opacity }, style]}
    />
  );
}

/** Stands for one row of a list. */
export function LoadingPlaceholder() {
  return (
    <View
      accessibilityLabel="Loading"
      accessibilityRole="progressbar"
      style={{ flexDirection: 'row', alignItems: 'center', paddingVertical: DIMENS.marginMedium, gap: DIMENS.margin }}
    >
      <Placeholder style={{ width: DIMENS.iconWidth, height: DIMENS.iconHeight }} />
      <View style={{ flex: 1, gap: DIMENS.mediumMargin }}>
        <Placeholder style={{ width: '70%' }} />
        <Placeholder style={{ width: '40%' }} />
      </View>
      <Placeholder style={{ width: '15%' }} />
    </View>
  );
}
