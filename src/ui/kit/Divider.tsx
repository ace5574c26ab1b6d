import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

export function Divider({ style, isVertical = false }: { style?: StyleProp<ViewStyle>; isVertical?: boolean }) {
  const theme = useTheme();
  const line = isVertical ? { width: StyleSheet.hairlineWidth } : { height: StyleSheet.hairlineWidth };
  return <View style={[{ alignSelf: 'stretch' }, line, { backgroundColor: theme[Color.Border1] }, style]} />;
}
