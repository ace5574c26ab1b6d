import { useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { CardProps } from '../feed/types';
import { tokenColor } from './tokenColor';

/** A coloured band across the whole width, between two parts of a feed. */
export function CardC18({ cardData: { height, backgroundColorEnum } }: CardProps) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const backgroundColor = tokenColor(theme, backgroundColorEnum, Color.BG11);
  return <View style={{ width, height: height || 1, marginBottom: DIMENS.margin, backgroundColor }} />;
}
