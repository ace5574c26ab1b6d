import { createContext, type ReactNode, type Ref, useContext } from 'react';
import {
  type GestureResponderEvent,
  // biome-ignore lint/style/noRestrictedImports: all other code uses `PressArea` instead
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
  /** Recorded before `onPress` is called, if it names an event. */
  trackingData?: TrackingData;
  reportToClevertap?: boolean;
  /** Android's ripple; it has the system's colour by default. */
  ripple?: { color: string; alpha?: number };
  /** Shows no press feedback. */
  isStill?: boolean;
  /** Keyboard and screen reader skip it: they can do the same elsewhere, or do not need it. */
  isTouchOnly?: boolean;
  /**
   * The same text for controls that replace each other under the finger, such as the pages of a story: there each of
   * several quick taps counts.
   */
  series?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
  children?: ReactNode | ((state: { pressed: boolean }) => ReactNode);
}

/**
 * True around content that has just opened: it ignores taps, since the user may have double-tapped the button that
 * opened it. Swipes and scrolling still work.
 */
export const JustOpenedContext = createContext(false);

const IGNORES_PRESSES = { pointerEvents: 'none' } as const;
const TOUCH_ONLY = { accessible: false, focusable: false, tabIndex: -1 } as const;

/**
 * The base of everything that can be pressed: it shows the press, records it, and ignores the second half of a double
 * tap that was meant for something else. For buttons use `Touchable`.
 */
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
