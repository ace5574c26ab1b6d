import { useContext, useMemo, useRef, useState } from 'react';
import { PanResponder, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SLIDER_SLIDE } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { ScrollContext } from '@/ui/kit/ScrollViewProvider';
import { tracked } from '@/ui/kit/tracked';
import { useTheme } from '@/ui/theme/ThemeContext';
import { shareOf, valueAfterKey, valueAt } from './sliderValue';

export interface SliderProps {
  value?: number;
  min?: number;
  max?: number;
  /** Every new value is a multiple of it. */
  step?: number;
  /** Called while the user drags. When given, the caller passes the new value back as `value`. */
  onChange?: (value: number) => void;
  /** Marked on the track. */
  permanentValue?: number;
  accessibilityLabel?: string;
  /** The value as screen readers say it. */
  valueText?: string;
  trackingData?: TrackingData;
}

const HEIGHT = 40;
const MARK = 6;
/** Pixels that a touch must move to count as a drag: before that it may still scroll the page. */
const SLACK = 4;
const REPORT_PAUSE = 300;
const KNOB = 20;

const styles = StyleSheet.create({
  // For browsers: vertical touches scroll the page, and dragging with the mouse selects no text.
  area: { height: HEIGHT, justifyContent: 'center', ...({ touchAction: 'pan-y', userSelect: 'none' } as ViewStyle) },
  track: { position: 'absolute', left: 0, right: 0, height: 2, borderRadius: 2, overflow: 'hidden' },
  filled: { height: '100%' },
  mark: { position: 'absolute', width: MARK, height: MARK, borderRadius: MARK / 2, marginLeft: -MARK / 2 },
  knob: { position: 'absolute', width: KNOB, height: KNOB, borderRadius: KNOB / 2, borderWidth: 2 },
  inert: { pointerEvents: 'none' },
});

let report: ReturnType<typeof setTimeout> | undefined;

/** Records one event for several quick changes, even if they belong to different sliders. */
function recordLater(value: number, trackingData?: TrackingData) {
  clearTimeout(report);
  report = setTimeout(() => recordEvent(tracked(EVENT_SLIDER_SLIDE, { value }, trackingData)), REPORT_PAUSE);
}

/** The value that the knob shows: the caller's, or the slider's own if the caller passes none. */
function useKnob({ value, min = 0, onChange, trackingData }: SliderProps) {
  const [internalValue, setInternalValue] = useState(value ?? min);
  const shown = value ?? internalValue;
  const move = (next: number) => {
    recordLater(next, trackingData);
    if (next === shown) return;
    setInternalValue(next);
    onChange?.(next);
  };
  return { shown, move };
}

/** Calls `onPlace` with the position of a tap or a sideways drag. A touch that scrolls the page changes nothing. */
function useTouch(onPlace: (x: number) => void) {
  const scroll = useContext(ScrollContext);
  const latest = useRef({ onPlace, scroll });
  latest.current = { onPlace, scroll };
  return useMemo(() => {
    const touch = { from: 0, isDragging: false };
    const release = () => {
      if (touch.isDragging) latest.current.scroll?.toggleScroll(true);
      touch.isDragging = false;
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => !touch.isDragging,
      onPanResponderGrant: ({ nativeEvent }) => {
        touch.from = nativeEvent.locationX;
      },
      onPanResponderMove: (_event, { dx, dy }) => {
        if (!touch.isDragging) {
          if (Math.abs(dx) < SLACK || Math.abs(dx) < Math.abs(dy)) return;
          touch.isDragging = true;
          latest.current.scroll?.toggleScroll(false);
        }
        latest.current.onPlace(touch.from + dx);
      },
      onPanResponderRelease: (_event, { dx, dy }) => {
        if (touch.isDragging || Math.max(Math.abs(dx), Math.abs(dy)) < SLACK) latest.current.onPlace(touch.from + dx);
        release();
      },
      onPanResponderTerminate: release,
    }).panHandlers;
  }, []);
}

/** A slider for drags, taps and arrow keys. The page can be scrolled over it. */
export function Slider(props: SliderProps) {
  const { min = 0, max = 100, step = 1, permanentValue, accessibilityLabel, valueText } = props;
  const theme = useTheme();
  const range = { min, max, step };
  const [width, setWidth] = useState(0);
  const { shown, move } = useKnob(props);
  // The knob stays within the track, so its middle travels less than the whole width.
  const travel = width - KNOB;
  const touchHandlers = useTouch((x) => {
    if (travel > 0) move(valueAt((x - KNOB / 2) / travel, range));
  });
  const placeOf = (value: number) => KNOB / 2 + shareOf(value, range) * travel;

  const keys = {
    onKeyDown: (event: KeyboardEvent) => {
      const next = valueAfterKey(event.key, shown, range);
      if (next === undefined) return;
      event.preventDefault();
      move(next);
    },
  } as ViewProps;
  return (
    <View>
      <View
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        accessibilityLabel={accessibilityLabel}
        accessible
        aria-valuemax={max}
        aria-valuemin={min}
        aria-valuenow={shown}
        aria-valuetext={valueText}
        onAccessibilityAction={({ nativeEvent }) => {
          const key = nativeEvent.actionName === 'increment' ? 'ArrowRight' : 'ArrowLeft';
          move(valueAfterKey(key, shown, range) ?? shown);
        }}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        role="slider"
        style={styles.area}
        tabIndex={0}
        {...keys}
        {...touchHandlers}
      >
        <View style={[styles.track, styles.inert, { backgroundColor: theme[Color.Border1] }]}>
          <View style={[styles.filled, { width: placeOf(shown), backgroundColor: theme[Color.Primary] }]} />
        </View>
        {permanentValue ? (
          <View
            style={[
              styles.mark,
              styles.inert,
              {
                left: placeOf(permanentValue),
                backgroundColor: theme[shown > permanentValue ? Color.Primary : Color.Border2],
              },
            ]}
          />
        ) : null}
        <View
          style={[
            styles.knob,
            styles.inert,
            {
              left: placeOf(shown) - KNOB / 2,
              borderColor: theme[Color.Primary],
              backgroundColor: theme[Color.BG],
            },
          ]}
        />
      </View>
    </View>
  );
}
