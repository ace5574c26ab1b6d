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

/** Dims while it is pressed, as buttons do. */
function PressableText({ onPress, style, ...rest }: TextViewProps) {
  const [isPressed, setPressed] = useState(false);
  const release = () => setPressed(false);
  // Nested text gets no other press events, on phones or in the browser.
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

/**
 * Text in one of the named styles. An amount in it never wraps after its sign, and gets smaller where it does not fit.
 */
export const TextView = (props: TextViewProps) =>
  props.onPress ? <PressableText {...props} /> : <StyledText {...props} />;
