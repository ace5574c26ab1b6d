import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PulsingView } from './PulsingView';

/** The grey shape of something that is still loading. */
export function Placeholder({ style }: { style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  return (
    <PulsingView style={[{ height: 12, borderRadius: DIMENS.radius4, backgroundColor: theme[Color.InputBg] }, style]} />
  );
}

/** The placeholder of a list row. */
export function LoadingPlaceholder() {
  return (
    <View
      accessibilityLabel="Loading"
      accessibilityRole="progressbar"
      style={{ flexDirection: 'row', alignItems: 'center', paddingVertical: DIMENS.marginMedium, gap: DIMENS.margin }}
    >
      <Placeholder style={{ width: DIMENS.iconWidth, height: DIMENS.iconHeight }} />
      <View style={{ flex: 1, gap: DIMENS.mediumMargin }}>
        <Placeholder style={{ width: '70%' }} />
        <Placeholder style={{ width: '40%' }} />
      </View>
      <Placeholder style={{ width: '15%' }} />
    </View>
  );
}
