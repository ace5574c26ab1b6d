import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  chip: {
    height: 24,
    minWidth: 48,
    borderRadius: DIMENS.radius4,
    paddingHorizontal: DIMENS.mediumPadding,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/** A small button that adds a round sum to the amount above it. The caller records the press. */
export function Chip({ label, onPress, style }: { label: string; onPress?: () => void; style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={label}
      hitSlop={12}
      onPress={() => onPress?.()}
      style={[styles.chip, { backgroundColor: theme[Color.BG15] }, style]}
    >
      <TextView color={Color.Text2} type={TextType.Tag}>
        {label}
      </TextView>
    </Touchable>
  );
}
