import type { ReactNode, Ref } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { Color } from '@/names/colors';
import type { TrackingData } from '@/names/tracking';
import { recordPress } from '@/services/analytics';
import { isiOS } from '@/services/platformChecks';
import { useTheme } from '@/ui/theme/ThemeContext';
import { isEcho } from './isEcho';
import { PRESS_DELAY_MS, PRESSED, RIPPLE } from './pressFeedback';

export interface TouchableProps extends Omit<PressableProps, 'style' | 'children' | 'onPress'> {
  onPress?: (event: GestureResponderEvent) => void;
  trackingData?: TrackingData;
  reportToClevertap?: boolean;
  style?: StyleProp<ViewStyle>;
  dark?: boolean;
  darkBackground?: boolean;
  /** Whether this choice is on; phones call it selected. */
  'aria-pressed'?: boolean;
  ref?: Ref<View>;
  children?: ReactNode | ((state: { pressed: boolean }) => ReactNode);
}

/** Every pressable area: it records the press before it acts on it. */
export function Touchable({
  onPress,
  trackingData,
  reportToClevertap = true,
  style,
  dark = false,
  darkBackground = false,
  ...rest
}: TouchableProps) {
  const theme = useTheme();
  // The one for dark grounds is transparent by itself.
  const ripple = darkBackground
    ? { color: '#44444444', alpha: 1 }
    : { color: theme[dark ? Color.ConrastBG2 : Color.Disabled] };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ selected: rest['aria-pressed'] }}
      android_ripple={{ ...RIPPLE, ...ripple }}
      unstable_pressDelay={PRESS_DELAY_MS}
      {...rest}
      style={({ pressed }) => [style, pressed && PRESSED, { opacity: isiOS() && pressed ? 0.5 : 1 }]}
      onPress={(event) => {
        if (isEcho(event, rest.accessibilityLabel)) return;
        if (trackingData?.eventName) recordPress(trackingData, reportToClevertap);
        onPress?.(event);
      }}
    />
  );
}
