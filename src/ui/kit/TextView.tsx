import { Text, type TextProps } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { FigureText } from './FigureText';
import { hasLongFigure } from './figureWidth';
import { unbrokenChildren } from './unbroken';

export interface TextViewProps extends TextProps {
  type?: TextType;
  color?: ColorToken;
}

/** Text in one of the named styles. Its amounts never break, neither after their sign nor where they lack the room. */
export function TextView({ type = TextType.Body1, color = Color.Text1, style, children, ...rest }: TextViewProps) {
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
