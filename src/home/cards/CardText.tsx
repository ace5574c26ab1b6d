import { Color, type ColorToken } from '@/names/colors';
import { TextView, type TextViewProps } from '@/ui/kit/TextView';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { StyledText } from '../feed/types';
import { tokenColor } from './tokenColor';

interface CardTextProps extends Omit<TextViewProps, 'children' | 'color'> {
  of: Pick<StyledText, 'text' | 'color' | 'colorEnum' | 'opacity'> | null | undefined;
  /** Used if the server names no colour token. */
  defaultColor?: ColorToken;
  /** Used whatever the server names. */
  fixedColor?: ColorToken;
  /** For texts on a picture: takes the server's `color`, which is the same in both themes, instead of its token. */
  isOnPicture?: boolean;
}

/** A text of a card, in the colour and opacity that the server names. Draws nothing if there is no text. */
export function CardText({
  of,
  defaultColor = Color.Text5,
  fixedColor,
  isOnPicture = false,
  style,
  ...rest
}: CardTextProps) {
  const theme = useTheme();
  if (!of?.text) return null;
  const color = isOnPicture
    ? (of.color ?? theme[Color.Text1])
    : tokenColor(theme, fixedColor ?? of.colorEnum, defaultColor);
  return (
    <TextView {...rest} style={[{ color, opacity: of.opacity || 1 }, style]}>
      {of.text}
    </TextView>
  );
}
