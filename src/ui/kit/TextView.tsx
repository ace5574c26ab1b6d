import { useState } from 'react';
import { Text, type TextProps } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { FigureText } from './FigureText';
import { hasLongFigure } from './figureWidth';
import { pressOnce } from './pressOnce';
import { unbrokenChildren } from './unbroken';

export interface TextViewProps extends TextProps {
  type?: TextType;
  color?: ColorToken;
}

function StyledText({ type = TextType.Body1, color = Color.Text1, style, children, ...rest }: TextViewProps) {
  const theme = useTheme();
  const text = unbrokenChildren(children);
  const look = [TEXT_STYLE[type], { color: theme[color] }, style];
  if (typeof text === 'string' && hasLongFigure(text)) {
    return (
      <FigureText allowFontScaling={false} {...rest} style={look}>
        {text}
      </FigureText>
    );
  }
  return (
    <Text allowFontScaling={false} {...rest} style={look}>
      {text}
    </Text>
  );
}

/** It dims under the finger, as buttons do, and a double tap presses it once. */
function PressableText({ onPress, style, ...rest }: TextViewProps) {
  const [isPressed, setPressed] = useState(false);
  const release = () => setPressed(false);
  // A text within a text has no other events of a finger, on either platform.
  const touchHandlers = { onTouchStart: () => setPressed(true), onTouchEnd: release, onTouchCancel: release };
  const label = typeof rest.children === 'string' ? rest.children : undefined;
  return (
    <StyledText
      {...rest}
      {...touchHandlers}
      onPress={(event) => pressOnce(event, () => onPress?.(event), { label })}
      style={[style, isPressed && { opacity: 0.6 }]}
    />
  );
}

/** Text in one of the named styles. Its amounts never break, neither after their sign nor where they lack the room. */
export const TextView = (props: TextViewProps) =>
  props.onPress ? <PressableText {...props} /> : <StyledText {...props} />;
