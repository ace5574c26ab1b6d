import { useEffect, useLayoutEffect, useMemo, useReducer, useRef, useState } from 'react';
import { Animated, StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_FOCUS_CHANGED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { FIELDS_HAVE_OWN_TEXT } from '@/platform/keyboard';
import { recordEvent } from '@/services/analytics';
import { isSameNormalized } from '@/services/typedText';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { INVISIBLE } from '@/ui/kit/screenReader';
import { groupedValue, TextEntry, type TextEntryProps } from '@/ui/kit/TextEntry';
import { TextView } from '@/ui/kit/TextView';
import { tracked } from '@/ui/kit/tracked';
import { useTheme } from '@/ui/theme/ThemeContext';
import { getLineHeight } from '@/ui/theme/typography';

export interface AutoGrowInputProps extends Omit<TextEntryProps, 'style' | 'ref'> {
  textType?: TextType;
  color?: ColorToken;
  /** "left" puts the caret before the placeholder of an empty field. */
  alignCursor?: 'left' | 'right';
  /** What the amount is for, if the user can switch that. Typing then replaces the amount, even if it is the same. */
  kind?: string;
  trackingData?: Pick<TrackingData, 'extraInfo'>;
}

const HALF_BLINK = 350;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  // The input is wider than a short text. It is centred, since it would otherwise reach beyond the window, and the page
  // could be scrolled sideways.
  over: { ...StyleSheet.absoluteFill, alignItems: 'center' },
  input: {
    flex: 1,
    width: '100%',
    minWidth: 100,
    opacity: INVISIBLE,
    // With smaller text some phones zoom into the page.
    fontSize: 16,
  },
  caret: { width: 2, marginLeft: 3 },
});

function Caret({ height }: { height: number }) {
  const theme = useTheme();
  const opacity = useRef(new Animated.Value(1)).current;
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: HALF_BLINK, useNativeDriver: NATIVE_DRIVER, isInteraction: false });
    const blink = Animated.loop(Animated.sequence([fade(0), fade(1)]));
    blink.start();
    return () => blink.stop();
  }, [opacity]);
  return <Animated.View style={[styles.caret, { height, opacity, backgroundColor: theme[Color.Primary] }]} />;
}

/** Keeps the invisible cursor at the end of the text. */
function useCursorAtEnd({ length }: string) {
  const [moves, moveBack] = useReducer((count: number) => count + 1, 0);
  const selection = useMemo(() => ({ start: length, end: length }), [length, moves]);
  const onSelectionChange: TextInputProps['onSelectionChange'] = ({ nativeEvent }) => {
    if (nativeEvent.selection.end !== length) moveBack();
  };
  return { selection, onSelectionChange };
}

/**
 * Tells an amount that the user is typing from any other, such as a suggested one: typing continues the first and
 * replaces the second.
 */
function useIsTyped({ holds, value = '' }: TextEntryProps, kind?: string) {
  // Not a state: a caller's store may draw the typed amount before React updates one.
  const typed = useRef<string>(undefined);
  const [notes, redraw] = useReducer((count: number) => count + 1, 0);
  const note = (text?: string) => {
    typed.current = text;
    redraw();
  };
  // What the caller makes of it, such as the most that it accepts, counts as typed, too.
  useLayoutEffect(() => {
    if (typed.current !== undefined) typed.current = value;
  }, [notes]);
  useLayoutEffect(() => {
    if (typed.current !== undefined && !isSameNormalized(holds, typed.current, value)) note();
  }, [value]);
  useLayoutEffect(() => note(), [kind]);
  return [typed.current !== undefined, note] as const;
}

/**
 * An amount in large type that grows as the user types. The actual input is invisible and lies over the text. As long as
 * typing replaces the amount, it is empty: what is selected depends on the phone.
 */
export function AutoGrowInput({
  placeholder = '',
  textType = TextType.Body1,
  color,
  alignCursor = 'right',
  kind,
  trackingData,
  onChangeText,
  onFocus,
  onBlur,
  ...rest
}: AutoGrowInputProps) {
  const theme = useTheme();
  const [isFocused, setFocused] = useState(false);
  const input = useRef<TextInput>(null);
  const value = groupedValue(rest);
  const [isTyped, noteTyped] = useIsTyped(rest, kind);
  // A slow phone would empty the field only after the first key, so there it is empty before it gets the focus.
  const isReplaced = (isFocused || FIELDS_HAVE_OWN_TEXT) && value !== '' && !isTyped;
  const cursor = useCursorAtEnd(isReplaced ? '' : value);
  const isCaretFirst = alignCursor === 'left' && value === '';
  const caret = isFocused && !isReplaced ? <Caret height={getLineHeight(textType) || 24} /> : null;

  const change = (focused: boolean) => {
    setFocused(focused);
    noteTyped();
    recordEvent(tracked(EVENT_FOCUS_CHANGED, { status: focused ? 1 : 0 }, trackingData));
  };
  const write = (text: string) => {
    noteTyped(text);
    onChangeText?.(text);
  };
  return (
    <View style={styles.row}>
      {isCaretFirst ? caret : null}
      <View>
        <TextView
          aria-hidden
          color={color}
          onPress={() => input.current?.focus()}
          style={isFocused && isReplaced && { backgroundColor: theme[Color.BG27] }}
          type={textType}
        >
          {value || placeholder}
        </TextView>
        <View pointerEvents="box-none" style={styles.over}>
          <TextEntry
            {...rest}
            {...cursor}
            caretHidden
            onBlur={(event) => {
              onBlur?.(event);
              change(false);
            }}
            onChangeText={write}
            onFocus={(event) => {
              onFocus?.(event);
              change(true);
            }}
            // Some callers make a 0 of it, which typing replaces, too.
            onKeyPress={({ nativeEvent }) => isReplaced && nativeEvent.key === 'Backspace' && onChangeText?.('')}
            placeholder={value}
            ref={input}
            style={styles.input}
            value={isReplaced ? '' : rest.value}
          />
        </View>
      </View>
      {isCaretFirst ? null : caret}
    </View>
  );
}
