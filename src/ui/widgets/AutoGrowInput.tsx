import { useEffect, useMemo, useReducer, useRef, useState } from 'react';
import { Animated, StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_FOCUS_CHANGED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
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
    opacity: 0,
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

/**
 * Keeps the invisible cursor at the end of the text. From the focus to the second tap the text is selected instead, so
 * that typing replaces it. Without `selectTextOnFocus` that is only so if the user returns with the Tab key.
 */
function useSelection({ length }: string, selectTextOnFocus: boolean) {
  const [isMarked, setMarked] = useState(false);
  const [moves, moveBack] = useReducer((count: number) => count + 1, 0);
  const isTapped = useRef(!selectTextOnFocus);
  /** Whether the text was selected when the field last reported its selection. */
  const wasSelected = useRef(false);
  const selection = useMemo(() => ({ start: isMarked ? 0 : length, end: length }), [isMarked, length, moves]);
  const onSelectionChange: TextInputProps['onSelectionChange'] = ({ nativeEvent }) => {
    const { start, end } = nativeEvent.selection;
    // Typing "1" over a selected "1" changes no text. Only the end of the selection tells that the user has typed.
    const isSameDigit = wasSelected.current && length === 1;
    wasSelected.current = start !== end;
    if (start !== end) setMarked(true);
    else if (isMarked && isSameDigit) setMarked(false);
    else if (isMarked || end !== length) moveBack();
  };
  return {
    isMarked: isMarked && length > 0,
    selecting: { selection, onSelectionChange },
    onTap() {
      if (isTapped.current) setMarked(false);
      isTapped.current = true;
    },
    onFocused(isFocused: boolean) {
      wasSelected.current = false;
      setMarked(isFocused && (selectTextOnFocus || !isTapped.current));
      if (!isFocused) isTapped.current = false;
    },
    onTyped: () => setMarked(false),
  };
}

/** An amount in large type that grows as the user types. The actual input is invisible and lies over the text. */
export function AutoGrowInput({
  placeholder = '',
  textType = TextType.Body1,
  color,
  alignCursor = 'right',
  trackingData,
  selectTextOnFocus = true,
  onChangeText,
  onFocus,
  onBlur,
  ...rest
}: AutoGrowInputProps) {
  const theme = useTheme();
  const [isFocused, setFocused] = useState(false);
  const input = useRef<TextInput>(null);
  const value = groupedValue(rest);
  const { isMarked, selecting, onTap, onFocused, onTyped } = useSelection(value, selectTextOnFocus);
  const isCaretFirst = alignCursor === 'left' && value === '';
  const caret = isFocused && !isMarked ? <Caret height={getLineHeight(textType) || 24} /> : null;

  const change = (focused: boolean) => {
    setFocused(focused);
    onFocused(focused);
    recordEvent(tracked(EVENT_FOCUS_CHANGED, { status: focused ? 1 : 0 }, trackingData));
  };
  return (
    <View
      onStartShouldSetResponderCapture={() => {
        onTap();
        return false;
      }}
      style={styles.row}
    >
      {isCaretFirst ? caret : null}
      <View>
        <TextView
          aria-hidden
          color={color}
          onPress={() => input.current?.focus()}
          style={isMarked && { backgroundColor: theme[Color.BG27] }}
          type={textType}
        >
          {value || placeholder}
        </TextView>
        <View pointerEvents="box-none" style={styles.over}>
          <TextEntry
            {...rest}
            {...selecting}
            caretHidden
            onBlur={(event) => {
              onBlur?.(event);
              change(false);
            }}
            onChangeText={(text) => {
              onTyped();
              onChangeText?.(text);
            }}
            onFocus={(event) => {
              onFocus?.(event);
              change(true);
            }}
            ref={input}
            style={styles.input}
          />
        </View>
      </View>
      {isCaretFirst ? null : caret}
    </View>
  );
}
