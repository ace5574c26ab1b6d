import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { useTheme } from '@/ui/theme/ThemeContext';
import { swallowClick } from './swallowClick';

export interface SwipeRowProps {
  /**
   * The actions that a swipe to the left reveals at the right edge. `travel` is how far the row has moved, from 0 to
   * `width`.
   */
  behind: (travel: Animated.AnimatedInterpolation<number>) => ReactNode;
  width?: number;
  /** The row cannot be opened. */
  disabled?: boolean;
  /** Moves the row a little when it first appears, to show that it can be swiped. */
  hint?: boolean;
  /** Called when the row has opened. */
  onOpen?: () => void;
  /** Called when the row starts to close. */
  onClose?: () => void;
  /** The row itself; it has the background colour of the page. */
  children: ReactNode;
}

/** Pixels that a touch must move to count as a swipe: before that it may be a press or a scroll. */
const SLACK = 8;
/** If the user releases the row after this part of the way, it opens or closes by itself. */
const TURNING = 0.4;
const HINT = { distance: 100, duration: 400 };

const styles = StyleSheet.create({
  // For browsers: vertical touches scroll the list.
  row: { overflow: 'hidden', ...({ touchAction: 'pan-y' } as ViewStyle) },
  behind: { position: 'absolute', top: 0, bottom: 0, right: 0, alignItems: 'center', justifyContent: 'center' },
});

/** Closes the row that is open, in any list. */
let closeOpenRow: (() => void) | undefined;

/** Call it when a list starts to scroll, and after an action of the row. */
export const closeSwipedRow = () => closeOpenRow?.();

function useSlide(props: SwipeRowProps, width: number) {
  const [isOpen, setOpen] = useState(false);
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef({ props, width, isOpen });
  latest.current = { props, width, isOpen };

  const slide = useMemo(() => {
    const move = (toValue: number, after?: () => void) =>
      Animated.spring(offset, { toValue, bounciness: 0, useNativeDriver: NATIVE_DRIVER }).start(
        ({ finished }) => finished && after?.(),
      );
    const close = () => {
      if (closeOpenRow === close) closeOpenRow = undefined;
      if (latest.current.isOpen) latest.current.props.onClose?.();
      setOpen(false);
      move(0);
    };
    const open = () => {
      if (closeOpenRow !== close) closeOpenRow?.();
      closeOpenRow = close;
      const wasOpen = latest.current.isOpen;
      setOpen(true);
      move(-latest.current.width, () => wasOpen || latest.current.props.onOpen?.());
    };
    const settle = (dx: number) => {
      const { isOpen, width } = latest.current;
      const isTurned = Math.abs(dx) > width * TURNING && dx < 0 !== isOpen;
      if (isTurned !== isOpen) open();
      else close();
    };
    const forget = () => {
      if (closeOpenRow === close) closeOpenRow = undefined;
    };
    return { open, close, settle, forget };
  }, [offset]);

  const handlers = useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_event, { dx, dy }) => {
          const { props, isOpen } = latest.current;
          return !props.disabled && Math.abs(dx) > SLACK && Math.abs(dx) > 2 * Math.abs(dy) && (isOpen || dx < 0);
        },
        onPanResponderMove: (_event, { dx }) => {
          const { isOpen, width } = latest.current;
          offset.setValue(Math.max(-width, Math.min(0, dx - (isOpen ? width : 0))));
        },
        onPanResponderRelease: (_event, { dx }) => {
          swallowClick();
          slide.settle(dx);
        },
        onPanResponderTerminate: (_event, { dx }) => slide.settle(dx),
      }).panHandlers,
    [offset, slide],
  );

  useEffect(() => {
    const { hint } = latest.current.props;
    const step = (toValue: number) =>
      Animated.timing(offset, { toValue, duration: HINT.duration, useNativeDriver: NATIVE_DRIVER });
    const preview = Animated.sequence([step(-HINT.distance), step(0)]);
    if (hint) preview.start();
    return () => {
      preview.stop();
      slide.forget();
    };
  }, [offset, slide]);

  return { isOpen, offset, slide, handlers };
}

/**
 * A list row that the user swipes to the left, by touch or mouse, to reveal its actions. Only one row is open at a
 * time; a press on it closes it. Use the entry's id as `key`: a list that reuses its rows would otherwise show another
 * entry as open.
 */
export function SwipeRow(props: SwipeRowProps) {
  const { behind, width = 120, disabled = false, children } = props;
  const theme = useTheme();
  const { isOpen, offset, slide, handlers } = useSlide(props, width);
  const travel = useMemo(
    () => offset.interpolate({ inputRange: [-width, 0], outputRange: [width, 0], extrapolate: 'clamp' }),
    [offset, width],
  );
  // If the user reaches an action by the Tab key, the row opens to show it.
  const openOnFocus = { onFocus: slide.open } as ViewProps;
  return (
    <View style={styles.row} {...handlers}>
      {disabled ? null : (
        <View style={[styles.behind, { width }]} {...openOnFocus}>
          {behind(travel)}
        </View>
      )}
      <Animated.View style={{ backgroundColor: theme[Color.BG], transform: [{ translateX: offset }] }}>
        {children}
        {isOpen ? (
          <View
            onResponderRelease={() => {
              // The click follows after the row has closed, and would press what is below this view.
              swallowClick();
              slide.close();
            }}
            onStartShouldSetResponder={() => true}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
      </Animated.View>
    </View>
  );
}
