import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface Pill {
  label: string;
  isSelected: boolean;
  /** A pale pill can still be pressed: its owner then says why it is not to be had. */
  isPale?: boolean;
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: DIMENS.marginMedium },
  pill: {
    height: DIMENS.smallButtonHeight,
    borderRadius: 18,
    borderWidth: 0.5,
    paddingHorizontal: DIMENS.padding + DIMENS.smallPadding,
    justifyContent: 'center',
  },
  chosen: { borderWidth: 1 },
});

function labelColor({ isSelected, isPale }: Pill) {
  if (isPale) return Color.InactiveIcon;
  return isSelected ? Color.CtaText2 : Color.Text3;
}

/** A centred row of which one is chosen. */
export function Pills({
  pills,
  onPress,
  style,
}: {
  pills: readonly Pill[];
  onPress: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}) {
  const theme = useTheme();
  const chosen = { borderColor: theme[Color.Border13], backgroundColor: theme[Color.BG5] };
  return (
    <View accessibilityRole="radiogroup" style={[styles.row, style]}>
      {pills.map((pill, index) => (
        <Touchable
          accessibilityLabel={pill.label}
          accessibilityRole="radio"
          aria-checked={pill.isSelected}
          hitSlop={6}
          key={pill.label}
          onPress={() => onPress(index)}
          style={[styles.pill, pill.isSelected ? [styles.chosen, chosen] : { borderColor: theme[Color.Border1] }]}
          trackingData={pill.trackingData}
        >
          <TextView color={labelColor(pill)} type={TextType.Action}>
            {pill.label}
          </TextView>
        </Touchable>
      ))}
    </View>
  );
}
