import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextProps, type TextStyle, useWindowDimensions } from 'react-native';
import { figuresOf, figureWidth, isFigure } from './figureWidth';
import { layoutWidth } from './layoutWidth';

/** Of a text whose style names none. */
const DEFAULT_LINE_HEIGHT = 1.364;

interface FigureTextProps extends Omit<TextProps, 'children'> {
  children: string;
}

/** As a phone does it: a text is never wider than what it stands in, and gives no room to its neighbours. */
const PHONE_LAYOUT = { flexShrink: 0, maxWidth: '100%' } as const;

/** How much room a text asks for: on one line, and at least. */
function neededWidths(text: string, isOneLine: boolean, { fontSize = 14, fontFamily, letterSpacing = 0 }: TextStyle) {
  const widthOf = (figure: string) => figureWidth(figure, fontFamily) * fontSize + letterSpacing * figure.length;
  const lines = isFigure(text) ? text.split('\n') : [];
  const least = isOneLine && lines.length ? lines : figuresOf(text);
  return { whole: Math.max(0, ...lines.map(widthOf)), least: Math.max(0, ...least.map(widthOf)) };
}

/**
 * A text with a long figure in it. Where its room is too narrow, a new line begins between two figures, and a figure
 * that is still too wide is set smaller in a line as high as before: it is never cut or broken.
 */
export function FigureText({ children, style, onLayout, ...rest }: FigureTextProps) {
  const { width: screen } = useWindowDimensions();
  const look = StyleSheet.flatten(style);
  const { fontSize = 14, lineHeight = fontSize * DEFAULT_LINE_HEIGHT } = look;
  const isOneLine = rest.numberOfLines === 1;
  const { whole, least } = neededWidths(children, isOneLine, look);
  const layoutKey = `${children} ${fontSize} ${screen}`;
  const [measured, setMeasured] = useState({ layoutKey, room: Number.POSITIVE_INFINITY });
  const room = measured.layoutKey === layoutKey ? measured.room : Number.POSITIVE_INFINITY;
  const drawn = Math.min(Math.max(whole, least), room);
  const updateRoom = (next: number, tolerance: number) => {
    // A text that was set smaller may be all that keeps its room open: it must not follow itself down.
    const isNarrower = next < (room < Number.POSITIVE_INFINITY ? Math.min(drawn, least) * 0.9 : drawn - tolerance);
    if (next > 0 && isNarrower) setMeasured({ layoutKey, room: next - 0.5 });
  };
  const text = useRef<Text>(null);
  useLayoutEffect(() => {
    if (text.current) layoutWidth(text.current, (next) => updateRoom(next, 0.3));
  }, [layoutKey]);
  return (
    <Text
      {...rest}
      onLayout={(event) => {
        updateRoom(event.nativeEvent.layout.width, 1);
        onLayout?.(event);
      }}
      ref={text}
      style={[PHONE_LAYOUT, style, room < least && { fontSize: (fontSize * room) / least, lineHeight }]}
    >
      {/* Left alone, a line may also end behind the sign of a loss. */}
      {room < whole && !isOneLine ? children.replaceAll(' ', '\n') : children}
    </Text>
  );
}
