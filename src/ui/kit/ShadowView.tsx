import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface ShadowViewProps {
  shadowColor?: ColorToken;
  opacity?: number;
  radius?: number;
  /** Width of the blur around the children. */
  border?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** "#RRGGBB" with its opacity as two more digits. */
const faded = (color: string, opacity: number) =>
  `${color.slice(0, 7)}${Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0')}`;

export function ShadowView({
  shadowColor = Color.Shadow,
  opacity = 0.12,
  radius = 8,
  border = 8,
  style,
  children,
}: ShadowViewProps) {
  const theme = useTheme();
  const boxShadow = `0px 2px ${border}px ${faded(theme[shadowColor], opacity)}`;
  return <View style={[{ borderRadius: radius, boxShadow }, style]}>{children}</View>;
}
