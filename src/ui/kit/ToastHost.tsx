import { useEffect, useId, useRef, useState, useSyncExternalStore } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Color, type ColorToken } from '@/names/colors';
import { VARIABLES } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { appState } from '@/platform/appState';
import { type ShownToast, toast } from '@/platform/toast';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useIsKeyboardOpen } from './AboveKeyboard';
import { watchFootBars } from './footBars';
import { NATIVE_DRIVER } from './motion';
import { TextView } from './TextView';
import { Touchable } from './Touchable';

const BACKGROUNDS: Record<string, ColorToken> = {
  success: Color.Success,
  danger: Color.Error,
  warning: Color.Warning,
};

const HEADER_HEIGHT = 56;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  top: { justifyContent: 'flex-start' },
  bottom: { justifyContent: 'flex-end' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    margin: DIMENS.margin,
    borderRadius: DIMENS.radius8,
    paddingHorizontal: DIMENS.padding30,
    paddingVertical: DIMENS.paddingMedium,
  },
  button: {
    height: VARIABLES.view.height75,
    justifyContent: 'center',
    borderLeftWidth: DIMENS.tinyPadding,
    borderLeftColor: '#4B5159',
    marginLeft: DIMENS.smallMargin,
    marginVertical: -DIMENS.paddingMedium,
    paddingLeft: DIMENS.padding,
  },
  leaving: { pointerEvents: 'none' },
  buttonText: { textAlign: 'center', textDecorationLine: 'underline', textTransform: 'capitalize' },
});

/** The mounted hosts. An open sheet covers the stack's host, so only the host that mounted last draws the toast. */
let hosts: string[] = [];
const watchers = new Set<() => void>();

function changeHosts(next: string[]) {
  hosts = next;
  for (const watcher of [...watchers]) watcher();
}

function useIsTopHost(): boolean {
  const id = useId();
  const [isTop, setTop] = useState(false);
  useEffect(() => {
    const watch = () => setTop(hosts.at(-1) === id);
    watchers.add(watch);
    changeHosts([...hosts, id]);
    return () => {
      watchers.delete(watch);
      changeHosts(hosts.filter((host) => host !== id));
    };
  }, [id]);
  return isTop;
}

/** The height at the bottom of the window that a toast must not cover. */
function useFootHeight(toastId: number | undefined): number {
  const window = useWindowDimensions();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    setHeight(0);
    if (toastId === undefined) return undefined;
    return watchFootBars((top) => setHeight((before) => Math.max(before, window.height - top)));
  }, [toastId, window.height]);
  return height;
}

const MOVE_MS = 200;
const SLIDE_DISTANCE = 24;

/** Slides each toast in, and keeps it rendered until it has slid out. */
function useMovement(shown: ShownToast | null, isTop: boolean) {
  const progress = useRef(new Animated.Value(0)).current;
  const [leaving, setLeaving] = useState(shown);
  useEffect(() => {
    const move = (toValue: number) =>
      Animated.timing(progress, { toValue, duration: MOVE_MS, useNativeDriver: NATIVE_DRIVER });
    if (shown) {
      setLeaving(shown);
      progress.setValue(0);
      move(1).start();
    } else {
      // No check of `finished`: an opening sheet interrupts this animation, and the toast must still go.
      move(0).start(() => {
        if (!toast.current()) setLeaving(null);
      });
    }
  }, [shown, progress]);
  useEffect(() => {
    // A toast that was sliding out when a sheet covered it must not reappear when the sheet closes.
    if (!shown && !isTop) setLeaving(null);
  }, [shown, isTop]);
  return { progress, drawn: shown ?? leaving };
}

/**
 * Draws the current toast. Each stack has a host, and so has each open sheet.
 *
 * On a page the toast appears at the bottom, above buttons and bars, unless its `position` and `bottomOffset` say
 * otherwise. While the keyboard is open, and in a sheet, it appears below the header: the bottom is taken.
 */
export function ToastHost({ inSheet = false }: { inSheet?: boolean }) {
  const theme = useTheme();
  // The host fills the window, also that of a sheet which a page with its own insets has opened.
  const insets = useSafeAreaInsets();
  const shown = useSyncExternalStore(toast.subscribe, toast.current, toast.current);
  const isTop = useIsTopHost();
  const { progress, drawn } = useMovement(shown, isTop);
  const footHeight = useFootHeight(drawn?.id);
  // A toast above the keyboard stays there when that closes, which often happens just after, with the page of the field.
  const aboveKeyboard = useRef<number>(undefined);
  if (useIsKeyboardOpen()) aboveKeyboard.current = drawn?.id;
  useEffect(() => {
    // The user may have left or come back while there was no host.
    toast.setAway(!appState.isInFront());
    return appState.onChange((state) => toast.setAway(state === 'background'));
  }, []);
  if (!drawn || !isTop) return null;
  const { text, type, buttonText, bottomOffset } = drawn;
  const position = inSheet || aboveKeyboard.current === drawn.id ? 'top' : (drawn.position ?? 'bottom');
  const backgroundColor = drawn.backgroundColor ?? theme[(type && BACKGROUNDS[type]) || Color.ConrastBG];
  const edge =
    position === 'top'
      ? { marginTop: insets.top + HEADER_HEIGHT + DIMENS.mediumMargin }
      : {
          marginBottom: Math.max(
            (bottomOffset ?? DIMENS.smallMargin) + insets.bottom,
            footHeight ? footHeight + DIMENS.mediumMargin : 0,
          ),
        };
  const hiddenOffset = position === 'top' ? -SLIDE_DISTANCE : SLIDE_DISTANCE;
  const movement = {
    opacity: progress,
    transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [hiddenOffset, 0] }) }],
  };
  return (
    <View style={[styles.layer, position === 'bottom' ? styles.bottom : styles.top]}>
      <Animated.View
        accessibilityLiveRegion="polite"
        accessibilityRole="alert"
        style={[styles.box, { backgroundColor }, edge, movement, !shown && styles.leaving]}
      >
        <TextView color={Color.ContrastText} style={{ flex: 1 }} type={TextType.Subtitle2}>
          {text}
        </TextView>
        {buttonText ? (
          <Touchable darkBackground onPress={() => toast.close('user')} style={styles.button}>
            <TextView color={Color.ContrastText} style={styles.buttonText} type={TextType.Subtitle2}>
              {buttonText}
            </TextView>
          </Touchable>
        ) : null}
      </Animated.View>
    </View>
  );
}
