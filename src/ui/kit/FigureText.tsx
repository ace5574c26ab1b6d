import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextProps, useWindowDimensions } from 'react-native';
import { figureWidth } from './figureWidth';
import { layoutWidth } from './layoutWidth';

/** Of a text whose style names none. */
const LINE = 1.364;

interface FigureTextProps extends Omit<TextProps, 'children'> {
  children: string;
}

/**
 * A text with a long figure in it: set smaller where its room is too narrow for the figure, never cut or broken, and as
 * high as before.
 */
export function FigureText({ children, style, onLayout, ...rest }: FigureTextProps) {
  const { width: screen } = useWindowDimensions();
  const { fontSize = 14, fontFamily, letterSpacing = 0, lineHeight = fontSize * LINE } = StyleSheet.flatten(style);
  const width = figureWidth(children, fontFamily, rest.numberOfLines === 1);
  const full = width * fontSize + letterSpacing * children.length;
  const text = useRef<Text>(null);
  const [fit, setFit] = useState({ full, screen, share: 1 });
  const share = fit.full === full && fit.screen === screen ? fit.share : 1;
  const fitInto = (room: number, tolerance: number) => {
    // A text that was set smaller may be all that keeps its room open: it must not follow itself down.
    const isTight = room > 0 && room < full * share - (share < 1 ? room / 10 : tolerance);
    if (isTight) setFit({ full, screen, share: (room - 0.5) / full });
  };
  useLayoutEffect(() => {
    if (text.current) layoutWidth(text.current, (room) => fitInto(room, 0.3));
  }, [full, screen]);
  return (
    <Text
      {...rest}
      onLayout={(event) => {
        fitInto(event.nativeEvent.layout.width, 1);
        onLayout?.(event);
      }}
      ref={text}
      style={share < 1 ? [style, { fontSize: fontSize * share, lineHeight }] : style}
    >
      {children}
    </Text>
  );
}
