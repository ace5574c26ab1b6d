import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextProps, type TextStyle, useWindowDimensions } from 'react-native';
import { figuresOf, figureWidth, isFigure } from './figureWidth';
import { layoutWidth } from './layoutWidth';

/** In ems, for a style without a line height. */
const DEFAULT_LINE_HEIGHT = 1.364;

interface FigureTextProps extends Omit<TextProps, 'children'> {
  children: string;
}

/**
 * The browser's layout must do what phones do: a text is at most as wide as its parent, and does not shrink for its
 * neighbours.
 */
const PHONE_LAYOUT = { flexShrink: 0, maxWidth: '100%' } as const;

/** The width that a text needs on one line, and the least width that it needs when it wraps. */
function neededWidths(text: string, isOneLine: boolean, { fontSize = 14, fontFamily, letterSpacing = 0 }: TextStyle) {
  const widthOf = (figure: string) => figureWidth(figure, fontFamily) * fontSize + letterSpacing * figure.length;
  const lines = isFigure(text) ? text.split('\n') : [];
  const least = isOneLine && lines.length ? lines : figuresOf(text);
  return { whole: Math.max(0, ...lines.map(widthOf)), least: Math.max(0, ...least.map(widthOf)) };
}

/**
 * A text that contains a long figure. If there is too little space, the text wraps between two figures, and a figure
 * that is still too wide gets a smaller font in the same line height. It is never cut or broken.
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
  const updateRoom = (next: number) => {
    // A parent may be only as wide as this text. After the text has shrunk, a slightly smaller width is ignored, or the
    // two would shrink each other again and again.
    const isNarrower = next < (room < Number.POSITIVE_INFINITY ? Math.min(drawn, least) * 0.9 : drawn - 0.3);
    if (next > 0 && isNarrower) setMeasured({ layoutKey, room: next - 0.5 });
  };
  const text = useRef<Text>(null);
  const measure = () => {
    if (text.current) layoutWidth(text.current, updateRoom);
  };
  useLayoutEffect(measure, [layoutKey]);
  return (
    <Text
      {...rest}
      onLayout={(event) => {
        // The event's own width would not do: browsers also send one for an amount inside a sentence, which must wrap
        // with its sentence and not by itself.
        measure();
        onLayout?.(event);
      }}
      ref={text}
      style={[PHONE_LAYOUT, style, room < least && { fontSize: (fontSize * room) / least, lineHeight }]}
    >
      {/* By itself the text could also wrap after the minus sign of a loss. */}
      {room < whole && !isOneLine ? children.replaceAll(' ', '\n') : children}
    </Text>
  );
}
