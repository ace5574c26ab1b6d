import { createContext, type ReactNode, type Ref, useContext } from 'react';
import {
  type GestureResponderEvent,
  // biome-ignore lint/style/noRestrictedImports: this is the one that all use instead
  Pressable,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import type { TrackingData } from '@/names/tracking';
import { recordPress } from '@/services/analytics';
import { PRESS_DELAY_MS, PRESSED, RIPPLE } from './pressFeedback';
import { pressOnce } from './pressOnce';

export interface PressAreaProps extends Omit<PressableProps, 'android_ripple' | 'children' | 'onPress' | 'style'> {
  onPress?: (event: GestureResponderEvent) => void;
  /** Recorded before the press acts, if it names an event. */
  trackingData?: TrackingData;
  reportToClevertap?: boolean;
  /** Android's, in the platform's own colour unless told otherwise. */
  ripple?: { color: string; alpha?: number };
  /** It looks the same while a finger is on it. */
  isStill?: boolean;
  /** Keyboard and screen reader pass it by: they have another way to the same, or nothing to do here. */
  isTouchOnly?: boolean;
  /** Pieces that take each other's place under the finger, where each of several quick taps is meant. */
  series?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
  children?: ReactNode | ((state: { pressed: boolean }) => ReactNode);
}

/**
 * True around what has just come up: the second of two taps on what has led there presses nothing. A finger that moves
 * still turns and scrolls.
 */
export const JustOpenedContext = createContext(false);

const IGNORES_PRESSES = { pointerEvents: 'none' } as const;
const TOUCH_ONLY = { accessible: false, focusable: false, tabIndex: -1 } as const;

/** Whatever can be pressed stands on this: a double tap presses once, the press is recorded, and it shows. */
export function PressArea({
  onPress,
  trackingData,
  reportToClevertap = true,
  ripple,
  isStill = false,
  isTouchOnly = false,
  series,
  style,
  ...rest
}: PressAreaProps) {
  const ignoresPresses = useContext(JustOpenedContext);
  const feedback = !isStill && {
    android_ripple: { ...RIPPLE, ...ripple },
    unstable_pressDelay: PRESS_DELAY_MS,
  };
  const act = (event: GestureResponderEvent) => {
    if (trackingData?.eventName) recordPress(trackingData, reportToClevertap);
    onPress?.(event);
  };
  return (
    <Pressable
      {...feedback}
      {...(isTouchOnly && TOUCH_ONLY)}
      {...rest}
      onPress={(event) => pressOnce(event, () => act(event), { label: rest.accessibilityLabel, series })}
      style={({ pressed }) => [style, pressed && !isStill && PRESSED, ignoresPresses && IGNORES_PRESSES]}
    />
  );
}
