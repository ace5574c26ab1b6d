import { type RefObject, useEffect, useMemo, useReducer, useRef, useState } from 'react';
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
  /** Whether the `value` is the app's suggestion. It becomes a placeholder on focus, so that typing replaces it. */
  isSuggested?: boolean;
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

/** A browser selects the whole text of a field that the user reaches with the Tab key. */
function isSelected(input: TextInput | null): boolean {
  const field = input as (TextInput & Partial<Pick<HTMLInputElement, 'selectionStart' | 'selectionEnd'>>) | null;
  return (field?.selectionEnd ?? 0) > (field?.selectionStart ?? 0);
}

/**
 * Keeps the invisible cursor at the end of the text. A selected text stays selected, so that typing replaces it, even
 * if the caller formats it differently in the meantime: the selection is read when the new text is rendered.
 */
function useCaretAtEnd(input: RefObject<TextInput | null>, { length }: string) {
  const [moves, moveBack] = useReducer((count: number) => count + 1, 0);
  const selection = useMemo(() => ({ start: isSelected(input.current) ? 0 : length, end: length }), [length, moves]);
  const onSelectionChange: TextInputProps['onSelectionChange'] = ({ nativeEvent }) => {
    const { start, end } = nativeEvent.selection;
    if (start === end && end !== length) moveBack();
  };
  return { selection, onSelectionChange };
}

/** An amount in large type that grows as the user types. The actual input is invisible and lies over the text. */
export function AutoGrowInput({
  placeholder = '',
  textType = TextType.Body1,
  color,
  alignCursor = 'right',
  isSuggested = false,
  trackingData,
  onFocus,
  onBlur,
  ...rest
}: AutoGrowInputProps) {
  const [isFocused, setFocused] = useState(false);
  const input = useRef<TextInput>(null);
  const entry = isSuggested && isFocused ? { ...rest, value: '' } : rest;
  const value = groupedValue(entry);
  const caretAtEnd = useCaretAtEnd(input, value);
  const isCaretFirst = (isSuggested || alignCursor === 'left') && value === '';
  const caret = isFocused ? <Caret height={getLineHeight(textType) || 24} /> : null;

  const change = (focused: boolean) => {
    setFocused(focused);
    recordEvent(tracked(EVENT_FOCUS_CHANGED, { status: focused ? 1 : 0 }, trackingData));
  };
  return (
    <View style={styles.row}>
      {isCaretFirst ? caret : null}
      <View>
        <TextView aria-hidden color={color} onPress={() => input.current?.focus()} type={textType}>
          {groupedValue(rest) || placeholder}
        </TextView>
        <View pointerEvents="box-none" style={styles.over}>
          <TextEntry
            {...entry}
            {...caretAtEnd}
            caretHidden
            onBlur={(event) => {
              onBlur?.(event);
              change(false);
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
