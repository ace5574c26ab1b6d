import { type ReactNode, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  Modal,
  PanResponder,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_BOTTOM_SHEET_STATE_CHANGE } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { backButton } from '@/platform/backButton';
import { recordEvent } from '@/services/analytics';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AboveKeyboard } from './AboveKeyboard';
import { NATIVE_DRIVER } from './motion';
import { JustOpenedContext } from './PressArea';
import { useIsCovered } from './ScreenLayer';
import { HandledEdgesContext } from './safeArea';
import { fixedHeight } from './sheetHeight';
import { TapAwayBackdrop } from './TapAwayLayer';
import { ToastHost } from './ToastHost';
import { tracked } from './tracked';
import { useJustChanged } from './useJustChanged';

export type SheetCloseReason = 'user' | 'owner';

export interface BottomSheetProps {
  open?: boolean;
  /** A number, or a percentage of the window as text; without it the sheet fits its content. */
  height?: number | string;
  /** Radius of the top corners. */
  borderRadius?: number;
  backgroundColor?: ColorToken;
  customStyles?: {
    wrapper?: StyleProp<ViewStyle>;
    container?: StyleProp<ViewStyle>;
    draggableIcon?: StyleProp<ViewStyle>;
  };
  trackingData?: TrackingData;
  /**
   * Called once after the sheet has closed: "user" after a tap outside, a drag or the back button, "owner" after the
   * caller has set `open` to false.
   */
  onClose?: (reason: SheetCloseReason) => void;
  /** Renders changes of its content while it closes, so that the user sees the choice that has closed it. */
  updatesWhileClosing?: boolean;
  closeOnPressMask?: boolean;
  closeOnPressBack?: boolean;
  closeOnDragDown?: boolean;
  /** Of opening and closing, in milliseconds. */
  duration?: number;
  openDuration?: number;
  closeDuration?: number;
  /** "none" shows the backdrop at once. */
  animationType?: 'none' | 'fade' | 'slide';
  testID?: string;
  /**
   * The content contains its own scrolling list; views around that list need `flexShrink: 1`. Otherwise the whole
   * content scrolls, so that the last button can be reached on a small screen.
   */
  hasList?: boolean;
  children?: ReactNode;
}

/** Space above the tallest sheet that fits its content. */
const FREE_TOP = 50;
/** A drag that ends further down than this closes the sheet. */
const CLOSING_DRAG = 80;
/** So does a drag of any length that ends faster than this, in points per millisecond. */
const FLICK = 0.3;

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(20, 18, 16, 0.5)' },
  place: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sheet: { flexShrink: 1, overflow: 'hidden', outlineStyle: 'solid', outlineWidth: 0 },
  content: { flexGrow: 0, flexShrink: 1 },
  leaving: { pointerEvents: 'none' },
  ignoresPresses: { pointerEvents: 'box-only' },
  filled: { flex: 1 },
  grip: { alignItems: 'center', paddingVertical: DIMENS.margin10, cursor: 'pointer' },
  handle: { width: DIMENS.iconWidth, height: 4, borderRadius: DIMENS.radius2 },
});

const ALL_EDGES = { top: true, bottom: true };

/** Slides the sheet in and out, and tells whether it must be rendered at all. */
function useSlide({
  open,
  openDuration,
  closeDuration,
  onClose,
}: Required<Pick<BottomSheetProps, 'open' | 'openDuration' | 'closeDuration'>> & Pick<BottomSheetProps, 'onClose'>) {
  const [isRendered, setRendered] = useState(open);
  const isCovered = useIsCovered();
  const progress = useRef(new Animated.Value(0)).current;
  const closing = useRef<SheetCloseReason>(undefined);
  /** The sheet has slid out; a busy phone may still show its modal for a moment. */
  const hasSlidOut = useRef(false);
  const latest = useRef({ onClose, closeDuration });
  latest.current = { onClose, closeDuration };

  const move = (toValue: number, duration: number, after?: () => void) =>
    Animated.timing(progress, { toValue, duration, useNativeDriver: NATIVE_DRIVER }).start(
      ({ finished }) => finished && after?.(),
    );

  const end = () => {
    const reason = closing.current;
    if (!reason) return;
    closing.current = undefined;
    hasSlidOut.current = true;
    setRendered(false);
    latest.current.onClose?.(reason);
  };
  const close = (reason: SheetCloseReason) => {
    if (closing.current) return;
    closing.current = reason;
    move(0, latest.current.closeDuration, end);
  };

  // A layout effect, since the user may press the back button right after the sheet has opened: that press must not
  // count for the previous closing.
  useLayoutEffect(() => {
    if (open) {
      closing.current = undefined;
      hasSlidOut.current = false;
      setRendered(true);
      move(1, openDuration);
    } else if (isRendered) {
      close('owner');
    }
  }, [open]);

  // A link may open another screen at any moment: the sheet stays below it, hidden. A sheet that is already sliding out
  // is removed at once, since it would keep the focus from the fields of the new screen.
  useEffect(() => {
    if (!isCovered) return;
    if (closing.current) end();
    // Hiding the sheet has stopped its opening animation.
    else if (isRendered) progress.setValue(1);
  }, [isCovered]);

  /** If the caller has closed the sheet, or it has slid out, the press is for the page below. */
  const pressBack = (mayClose: boolean) => {
    if (hasSlidOut.current || closing.current === 'owner') backButton.press();
    else if (mayClose) close('user');
  };

  return { isRendered, isCovered, progress, close, pressBack };
}

function useRecordedState(open: boolean, trackingData: TrackingData | undefined) {
  const latest = useRef(trackingData);
  latest.current = trackingData;
  useEffect(() => {
    if (!open) return;
    const record = (state: 0 | 1) => {
      if (latest.current) recordEvent(tracked(EVENT_BOTTOM_SHEET_STATE_CHANGE, { state }, latest.current));
    };
    record(1);
    // Also if the sheet is unmounted with its page.
    return () => record(0);
  }, [open]);
}

/** Moves the sheet with the finger that drags its handle. */
function useDrag(onClose: () => void) {
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef(onClose);
  latest.current = onClose;
  const handlers = useMemo(() => {
    const back = () => Animated.spring(offset, { toValue: 0, useNativeDriver: NATIVE_DRIVER }).start();
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderMove: (_event, { dy }) => offset.setValue(Math.max(0, dy)),
      onPanResponderRelease: (_event, { dy, vy }) =>
        dy > CLOSING_DRAG || (dy > 0 && vy > FLICK) ? latest.current() : back(),
      onPanResponderTerminate: back,
    }).panHandlers;
  }, [offset]);
  return { offset, handlers };
}

/**
 * A sheet that slides up over its screen. It costs nothing until it first opens, since most sheets of a screen are
 * never opened.
 */
export function BottomSheet(props: BottomSheetProps) {
  const [wasOpened, setOpened] = useState(props.open);
  if (props.open && !wasOpened) setOpened(true);
  return props.open || wasOpened ? <Sheet {...props} /> : null;
}

function Sheet({
  open = false,
  height,
  borderRadius = DIMENS.largeBorderRadius,
  backgroundColor = Color.BG4,
  customStyles = {},
  trackingData,
  onClose,
  updatesWhileClosing = false,
  closeOnPressMask = true,
  closeOnPressBack = true,
  closeOnDragDown = false,
  duration = 250,
  openDuration = duration,
  closeDuration = duration,
  animationType = 'fade',
  testID,
  hasList = false,
  children,
}: BottomSheetProps) {
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const { height: windowHeight } = useWindowDimensions();
  const [drawnHeight, setDrawnHeight] = useState(windowHeight);
  const { isRendered, isCovered, progress, close, pressBack } = useSlide({
    open,
    openDuration,
    closeDuration,
    onClose,
  });
  const drag = useDrag(() => close('user'));
  // If the user has double-tapped the button that opened the sheet, the second tap must neither press something in the
  // sheet nor close it.
  const isJustOpened = useJustChanged(String(open), 'false') && open;
  useRecordedState(open, trackingData);
  // After the caller has closed the sheet, its new content may be about something else. The sheet keeps showing the old
  // content while it slides out, so that a late press does not act on the new one.
  const lastOpenChildren = useRef(children);
  if (open || updatesWhileClosing) lastOpenChildren.current = children;
  useEffect(() => {
    if (open) drag.offset.setValue(0);
  }, [open, drag.offset]);
  if (!isRendered) return null;

  const fixed = fixedHeight(height, windowHeight, insets.bottom);
  const content = (
    <HandledEdgesContext.Provider value={ALL_EDGES}>
      <JustOpenedContext.Provider value={isJustOpened}>{lastOpenChildren.current}</JustOpenedContext.Provider>
    </HandledEdgesContext.Provider>
  );
  const fromBelow = progress.interpolate({ inputRange: [0, 1], outputRange: [drawnHeight, 0] });
  return (
    <Modal
      animationType="none"
      navigationBarTranslucent
      onRequestClose={() => pressBack(closeOnPressBack)}
      statusBarTranslucent
      transparent
      visible={!isCovered}
    >
      <Animated.View
        style={[
          styles.backdrop,
          { opacity: animationType === 'none' ? 1 : progress },
          customStyles.wrapper,
          isJustOpened && styles.ignoresPresses,
        ]}
      >
        {/* For touch and mouse; on the keyboard Escape closes the sheet. */}
        <TapAwayBackdrop onTap={() => closeOnPressMask && close('user')} testID="sheet-backdrop" />
      </Animated.View>
      {/* Above the keyboard, a high sheet would reach below the phone's status bar. */}
      <AboveKeyboard style={[styles.place, { paddingTop: insets.top }]}>
        <Animated.View
          onLayout={({ nativeEvent }) => setDrawnHeight(nativeEvent.layout.height)}
          style={[
            styles.sheet,
            fixed === undefined ? { maxHeight: windowHeight - FREE_TOP } : { height: fixed },
            {
              borderTopLeftRadius: borderRadius,
              borderTopRightRadius: borderRadius,
              backgroundColor: theme[backgroundColor],
              paddingBottom: insets.bottom,
              transform: [{ translateY: Animated.add(fromBelow, drag.offset) }],
            },
            customStyles.container,
          ]}
          // A browser moves the focus into the modal: to the sheet, and not to its first control.
          tabIndex={-1}
          testID={testID}
        >
          {closeOnDragDown ? (
            <View {...drag.handlers} style={styles.grip} testID="sheet-handle">
              <View style={[styles.handle, { backgroundColor: theme[Color.Icon] }, customStyles.draggableIcon]} />
            </View>
          ) : null}
          {fixed === undefined && !hasList ? (
            <ScrollView alwaysBounceVertical={false} style={[styles.content, !open && styles.leaving]}>
              {content}
            </ScrollView>
          ) : (
            <View style={[fixed === undefined ? styles.content : styles.filled, !open && styles.leaving]}>
              {content}
            </View>
          )}
        </Animated.View>
      </AboveKeyboard>
      <ToastHost inSheet />
    </Modal>
  );
}
