import { Text, type TextProps } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';

export interface TextViewProps extends TextProps {
  type?: TextType;
  color?: ColorToken;
}

export function TextView({ type = TextType.Body1, color = Color.Text1, style, ...rest }: TextViewProps) {
  const theme = useTheme();
  return <Text allowFontScaling={false} {...rest} style={[TEXT_STYLE[type], { color: theme[color] }, style]} />;
}
