import { useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Ring } from '@/ui/charts/Ring';
import { type ChartPart, type Slice, slicesOf } from '@/ui/charts/slices';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import { getLegendLines } from './portfolioAnalysis';

interface DistributionRingProps {
  parts: readonly ChartPart[];
  /** Only parts above this percentage have a label. */
  leastLabelled: number;
  /** The gap between two parts. */
  gap: number;
  onRest: () => void;
}

const LINE_HEIGHT = 24;

const styles = StyleSheet.create({
  ring: { alignItems: 'center' },
  // Always room for two lines, so that all cards have the same height.
  legend: { gap: DIMENS.smallMargin, minHeight: 2 * LINE_HEIGHT + DIMENS.smallMargin },
  line: { flexDirection: 'row' },
  entry: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: LINE_HEIGHT },
  centred: { justifyContent: 'center' },
  swatch: { width: 8, height: 8, borderRadius: DIMENS.radius2 },
  name: { flexShrink: 1 },
});

function LegendEntry({ slice, isCentred, onRest }: { slice: Slice; isCentred: boolean; onRest: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      hitSlop={{ top: 2, bottom: 2 }}
      onPress={slice.isRest ? onRest : () => UIutils.showToast(slice.name, theme[Color.ConrastBG])}
      style={[styles.entry, isCentred && styles.centred]}
    >
      <View style={[styles.swatch, { backgroundColor: theme[slice.color] }]} />
      <TextView color={Color.Text2} numberOfLines={1} style={styles.name} type={TextType.Body}>
        {slice.name}
      </TextView>
      {slice.isRest ? <Icon color={Color.Icon12} name="chevron-right" size={16} /> : null}
    </Touchable>
  );
}

/** A distribution as a ring, with the percentages around it and a legend below. */
export function DistributionRing({ parts, leastLabelled, gap, onRest }: DistributionRingProps) {
  const { width } = useWindowDimensions();
  const slices = useMemo(() => slicesOf(parts), [parts]);
  const size = width * 0.33 - 6;
  return (
    <>
      <View style={styles.ring}>
        <Ring
          gap={gap}
          parts={parts}
          renderLabel={({ value }) => (value > leastLabelled ? <TextView>{`${Math.round(value)}%`}</TextView> : null)}
          size={size}
          thickness={size / 5}
        />
      </View>
      <View style={styles.legend}>
        {getLegendLines(slices).map((line) => (
          <View key={line[0]?.place} style={styles.line}>
            {line.map((slice) => (
              <LegendEntry isCentred={slices.length <= 2} key={slice.place} onRest={onRest} slice={slice} />
            ))}
          </View>
        ))}
      </View>
    </>
  );
}
