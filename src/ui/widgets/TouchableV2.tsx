import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { TrackingData } from '@/names/tracking';
import { recordPress } from '@/services/analytics';
import { isiOS } from '@/services/platformChecks';
import { isEcho } from '@/ui/kit/isEcho';
import { PRESS_DELAY_MS, PRESSED } from '@/ui/kit/pressFeedback';

export interface TouchableV2Props extends Omit<PressableProps, 'style' | 'children' | 'onPress'> {
  onPress?: (event: GestureResponderEvent) => void;
  /** Recorded on a press when it names an event. */
  trackingData?: TrackingData;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The platform's own pressable: it dims on iOS and ripples on Android. */
export function TouchableV2({ onPress, trackingData, style, ...rest }: TouchableV2Props) {
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{ borderless: false, foreground: true }}
      unstable_pressDelay={PRESS_DELAY_MS}
      {...rest}
      onPress={(event) => {
        if (isEcho(event, rest.accessibilityLabel)) return;
        if (trackingData?.eventName) recordPress(trackingData);
        onPress?.(event);
      }}
      style={({ pressed }) => [style, pressed && (isiOS() ? { opacity: 0.5 } : PRESSED)]}
    />
  );
}
