import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { Card } from '@/ui/kit/Card';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from './Placeholder';

const ROW: ViewStyle = { flexDirection: 'row', justifyContent: 'space-between' };

const Lines = ({ widths }: { widths: readonly DimensionValue[] }) => (
  <View style={ROW}>
    {widths.map((width, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: fixed shapes
      <Placeholder key={position} style={{ width }} />
    ))}
  </View>
);

/** The fund card while its data load: the same shapes in grey, so that nothing jumps. */
export function FundItemPlaceholder({ style }: { style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  return (
    <Card padding={12} style={[{ flex: 1, marginVertical: DIMENS.mediumMargin, marginHorizontal: 2 }, style]}>
      <View accessibilityLabel="Loading" accessibilityRole="progressbar">
        <View style={{ flexDirection: 'row', gap: DIMENS.margin }}>
          <Placeholder style={{ width: 40, height: 40 }} />
          <View style={{ flex: 1, gap: DIMENS.margin }}>
            <Lines widths={['60%', '25%']} />
            <Lines widths={['50%', '30%']} />
          </View>
        </View>
        <View style={{ height: 1, marginVertical: 12, backgroundColor: theme[Color.Border1] }} />
        <View style={{ gap: DIMENS.marginMedium, paddingVertical: 4 }}>
          <Lines widths={['25%', '25%', '25%']} />
          <Lines widths={['20%', '20%', '10%']} />
        </View>
      </View>
    </Card>
  );
}
