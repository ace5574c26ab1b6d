import { Color, type ColorToken } from '@/names/colors';
import { TextView, type TextViewProps } from '@/ui/kit/TextView';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { StyledText } from '../feed/types';
import { tokenColor } from './tokenColor';

interface CardTextProps extends Omit<TextViewProps, 'children' | 'color'> {
  of: Pick<StyledText, 'text' | 'color' | 'colorEnum' | 'opacity'> | null | undefined;
  /** Where the server names no token. */
  usual?: ColorToken;
  /** Whatever the server names. */
  always?: ColorToken;
  /** Texts on a picture have a colour that no theme changes. */
  isPlain?: boolean;
}

/** A text of a card in its own colour and strength; an empty one takes no room. */
export function CardText({ of, usual = Color.Text5, always, isPlain = false, style, ...rest }: CardTextProps) {
  const theme = useTheme();
  if (!of?.text) return null;
  const color = isPlain ? (of.color ?? undefined) : tokenColor(theme, always ?? of.colorEnum, usual);
  return (
    <TextView {...rest} style={[{ color, opacity: of.opacity || 1 }, style]}>
      {of.text}
    </TextView>
  );
}
