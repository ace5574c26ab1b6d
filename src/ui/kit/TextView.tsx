import { Text, type TextProps } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { unbrokenChildren } from './unbroken';

export interface TextViewProps extends TextProps {
  type?: TextType;
  color?: ColorToken;
}

/** Text in one of the named styles. Its amounts never break after their sign. */
export function TextView({ type = TextType.Body1, color = Color.Text1, style, children, ...rest }: TextViewProps) {
  const theme = useTheme();
  return (
    <Text allowFontScaling={false} {...rest} style={[TEXT_STYLE[type], { color: theme[color] }, style]}>
      {unbrokenChildren(children)}
    </Text>
  );
}
