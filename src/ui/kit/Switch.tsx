import { useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { NATIVE_DRIVER } from './motion';
import { PressArea } from './PressArea';

export interface SwitchProps {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const WIDTH = 40;
const HEIGHT = 22;
const EDGE = 2;

const styles = StyleSheet.create({
  track: { width: WIDTH, height: HEIGHT, borderRadius: HEIGHT / 2, padding: EDGE },
  knob: { width: HEIGHT - 2 * EDGE, height: HEIGHT - 2 * EDGE, borderRadius: HEIGHT / 2 },
});

export function Switch({ value = false, onValueChange, disabled = false, style, ...rest }: SwitchProps) {
  const theme = useTheme();
  const place = useRef(new Animated.Value(value ? 1 : 0)).current;
  useEffect(() => {
    Animated.timing(place, { toValue: value ? 1 : 0, duration: 150, useNativeDriver: NATIVE_DRIVER }).start();
  }, [value, place]);
  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [0, WIDTH - HEIGHT] });
  return (
    <PressArea
      accessibilityRole="switch"
      aria-checked={value}
      disabled={disabled}
      hitSlop={12}
      isStill
      onPress={() => onValueChange?.(!value)}
      style={[
        styles.track,
        { backgroundColor: theme[disabled ? Color.Disabled : value ? Color.Primary : Color.SwitchBg1] },
        style,
      ]}
      {...rest}
    >
      <Animated.View
        style={[
          styles.knob,
          { backgroundColor: theme[disabled ? Color.InactiveCta1 : Color.CtaText1], transform: [{ translateX }] },
        ]}
      />
    </PressArea>
  );
}
