import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { ScrollView } from '@/ui/kit/ScrollView';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface Pill {
  /** Unique within the row. */
  label: string;
  isSelected: boolean;
  /** A greyed-out pill can still be pressed; the caller then says why it is not available. */
  isPale?: boolean;
  trackingData?: TrackingData;
}

export interface PillRowProps {
  pills: readonly Pill[];
  onPress: (index: number) => void;
  /** "share" gives all pills the same width. "scroll" lets a long row scroll from edge to edge of the screen. */
  layout?: 'centre' | 'share' | 'scroll';
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: DIMENS.marginMedium },
  scroller: { flexGrow: 0 },
  scrolled: { paddingHorizontal: DIMENS.margin },
  pill: {
    height: DIMENS.smallButtonHeight,
    borderRadius: DIMENS.smallButtonHeight / 2,
    borderWidth: 0.5,
    paddingHorizontal: DIMENS.padding + DIMENS.smallPadding,
    alignItems: 'center',
    justifyContent: 'center',
  },
  shared: { flex: 1, paddingHorizontal: DIMENS.smallPadding },
  chosen: { borderWidth: 1 },
});

function labelColor({ isSelected, isPale }: Pill) {
  if (isPale) return Color.InactiveIcon;
  return isSelected ? Color.CtaText2 : Color.Text3;
}

/**
 * Separate pills, one of them selected: a period, a kind of order, a filter. To switch between views of the same thing
 * use `Selector03`.
 */
export function PillRow({ pills, onPress, layout = 'centre', style }: PillRowProps) {
  const theme = useTheme();
  const chosen = { borderColor: theme[Color.Border13], backgroundColor: theme[Color.BG5] };
  const row = (
    <View accessibilityRole="radiogroup" style={[styles.row, layout === 'scroll' ? styles.scrolled : style]}>
      {pills.map((pill, index) => (
        <Touchable
          accessibilityLabel={pill.label}
          accessibilityRole="radio"
          aria-checked={pill.isSelected}
          hitSlop={6}
          key={pill.label}
          onPress={() => onPress(index)}
          style={[
            styles.pill,
            layout === 'share' && styles.shared,
            pill.isSelected ? [styles.chosen, chosen] : { borderColor: theme[Color.Border1] },
          ]}
          trackingData={pill.trackingData}
        >
          <TextView color={labelColor(pill)} numberOfLines={1} type={TextType.Action}>
            {pill.label}
          </TextView>
        </Touchable>
      ))}
    </View>
  );
  if (layout !== 'scroll') return row;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={[styles.scroller, style]}>
      {row}
    </ScrollView>
  );
}
