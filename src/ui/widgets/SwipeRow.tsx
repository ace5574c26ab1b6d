import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { useTheme } from '@/ui/theme/ThemeContext';
import { swallowClick } from './swallowClick';

export interface SwipeRowProps {
  /** What a slide to the left uncovers at the right edge. `travel` is how far the row has gone, from 0 to `width`. */
  behind: (travel: Animated.AnimatedInterpolation<number>) => ReactNode;
  width?: number;
  /** Closed it stays. */
  disabled?: boolean;
  /** Slides a little way open and back when it first appears, to show that it can. */
  hint?: boolean;
  /** The row has opened. */
  onOpen?: () => void;
  /** The row begins to close. */
  onClose?: () => void;
  /** Lies over what is behind, on the colour of the page. */
  children: ReactNode;
}

/** A finger that has gone less may still mean to press or to scroll. */
const SLACK = 8;
/** Lets go further along than this part of the way: the row goes on by itself. */
const TURNING = 0.4;
const HINT = { distance: 100, duration: 400 };

const styles = StyleSheet.create({
  // A finger that goes up or down scrolls the list.
  row: { overflow: 'hidden', ...({ touchAction: 'pan-y' } as ViewStyle) },
  behind: { position: 'absolute', top: 0, bottom: 0, right: 0, alignItems: 'center', justifyContent: 'center' },
});

/** Closes the row that stands open, wherever it is. */
let closeOpenRow: (() => void) | undefined;

/** For a list that begins to scroll, and for what was done with the row. */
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
 * A row of a list that slides to the left, by finger or mouse, and uncovers what can be done with it. One row stands
 * open at a time; a press on it closes it. Give it the entry's id as `key`: a list that reuses its rows would otherwise
 * show another entry as open.
 */
export function SwipeRow(props: SwipeRowProps) {
  const { behind, width = 120, disabled = false, children } = props;
  const theme = useTheme();
  const { isOpen, offset, slide, handlers } = useSlide(props, width);
  const travel = useMemo(
    () => offset.interpolate({ inputRange: [-width, 0], outputRange: [width, 0], extrapolate: 'clamp' }),
    [offset, width],
  );
  // Whoever reaches the action by the tab key must see it.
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
              // What lies below stands free as soon as the row closes, and the click comes after that.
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
