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
  /** Every value told is a multiple of it. */
  step?: number;
  /** Told while the finger moves. When given, the caller passes the new value back as `value`. */
  onChange?: (value: number) => void;
  /** Marked on the track. */
  permanentValue?: number;
  accessibilityLabel?: string;
  /** The value as it is read out. */
  valueText?: string;
  trackingData?: TrackingData;
}

const HEIGHT = 40;
const MARK = 6;
/** A finger that has gone less may still mean to scroll the page. */
const SLACK = 4;
const REPORT_PAUSE = 300;
const KNOB = 20;

const styles = StyleSheet.create({
  // The page scrolls on under a finger that goes up or down, and a mouse that drags selects no text.
  area: { height: HEIGHT, justifyContent: 'center', ...({ touchAction: 'pan-y', userSelect: 'none' } as ViewStyle) },
  track: { position: 'absolute', left: 0, right: 0, height: 2, borderRadius: 2, overflow: 'hidden' },
  filled: { height: '100%' },
  mark: { position: 'absolute', width: MARK, height: MARK, borderRadius: MARK / 2, marginLeft: -MARK / 2 },
  knob: { position: 'absolute', width: KNOB, height: KNOB, borderRadius: KNOB / 2, borderWidth: 2 },
  inert: { pointerEvents: 'none' },
});

let report: ReturnType<typeof setTimeout> | undefined;

/** One report for a quick run of moves, whichever slider they belong to. */
function recordLater(value: number, trackingData?: TrackingData) {
  clearTimeout(report);
  report = setTimeout(() => recordEvent(tracked(EVENT_SLIDER_SLIDE, { value }, trackingData)), REPORT_PAUSE);
}

/** The value that the knob shows: the caller's, or its own while nobody else keeps one. */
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

/** Tells the place under a finger that taps or moves sideways. One that scrolls the page past the slider changes nothing. */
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

/** Chooses a value by a drag, a tap or the keys, and leaves the page free to scroll. */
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
