import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { NoValues } from './NoValues';
import { RING_SIZE, Ring } from './Ring';
import { type ChartPart, percentText, type Slice, slicesOf } from './slices';

export interface RingChartProps {
  /** Six at most, with the rest as the last part; undefined while they are loading. */
  parts: readonly ChartPart[] | undefined;
  /** Formats the value of a part in the legend. */
  figure?: (value: number) => string;
  /** Called when the user presses the rest in the legend, to open the full list. */
  onRest?: () => void;
  /** Shown if there are no parts. */
  emptyText?: string;
}

const ROW = 18;
const CHEVRON = 16;

const styles = StyleSheet.create({
  chart: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.largeMargin, height: RING_SIZE },
  legend: { flex: 1 },
  entry: { flexDirection: 'row', alignItems: 'center', height: ROW, gap: DIMENS.mediumMargin },
  // With few entries there is more space between them.
  airy: { gap: DIMENS.marginMedium },
  name: { flex: 1 },
  chevron: { width: CHEVRON },
  waiting: { height: 12 },
});

const NAMES = ['70%', '55%', '62%'] as const;

export function Swatch({ color }: { color: Slice['color'] }) {
  const theme = useTheme();
  return <View style={{ width: 8, height: 8, borderRadius: DIMENS.radius2, backgroundColor: theme[color] }} />;
}

interface EntryProps {
  slice: Slice;
  figure: string;
  /** Leaves room for a chevron, since another entry has one. */
  reservesChevron: boolean;
  onPress?: () => void;
}

function Entry({ slice, figure, reservesChevron, onPress }: EntryProps) {
  const texts = (
    <>
      <Swatch color={slice.color} />
      <TextView color={Color.Text2} numberOfLines={1} style={styles.name} type={TextType.Tag3}>
        {slice.name}
      </TextView>
      <TextView type={TextType.Tag2}>{figure}</TextView>
    </>
  );
  if (!onPress) {
    return (
      <View style={styles.entry}>
        {texts}
        {reservesChevron ? <View style={styles.chevron} /> : null}
      </View>
    );
  }
  return (
    <Touchable
      accessibilityLabel={`${slice.name}, ${figure}`}
      hitSlop={DIMENS.marginMedium}
      onPress={onPress}
      style={styles.entry}
    >
      {texts}
      <Icon color={Color.Icon12} name="chevron-right" size={CHEVRON} />
    </Touchable>
  );
}

function Waiting() {
  return (
    <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.chart}>
      <Ring duration={0} parts={[]} />
      <View style={[styles.legend, styles.airy]}>
        {NAMES.map((width) => (
          <Placeholder key={width} style={[styles.waiting, { width }]} />
        ))}
      </View>
    </View>
  );
}

/**
 * A ring of the parts of a whole, with their names and values beside it. The height stays the same while loading,
 * without data and with data.
 */
export function RingChart({ parts, figure = percentText, onRest, emptyText = 'Nothing to show yet' }: RingChartProps) {
  if (!parts) return <Waiting />;
  const slices = slicesOf(parts);
  if (slices.every(({ from, to }) => from === to)) return <NoValues height={RING_SIZE} text={emptyText} />;
  return (
    <View style={styles.chart}>
      <Ring parts={parts} />
      <View style={[styles.legend, slices.length < 5 && styles.airy]}>
        {slices.map((slice) => (
          <Entry
            figure={figure(slice.value)}
            reservesChevron={onRest !== undefined && slices.some(({ isRest }) => isRest)}
            key={slice.place}
            onPress={slice.isRest ? onRest : undefined}
            slice={slice}
          />
        ))}
      </View>
    </View>
  );
}
