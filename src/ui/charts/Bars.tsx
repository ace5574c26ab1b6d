import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { NoValues } from './NoValues';
import { percentText } from './slices';

interface Look {
  /** Text style of the names. */
  type?: TextType;
  figureType?: TextType;
  /** Colour of the part that the bar does not fill. */
  trackColor?: ColorToken;
  /** Formats the value at the right end. */
  figure?: (value: number) => string;
}

export interface BarProps extends Look {
  name: string;
  /** Percent: the full width is 100. */
  value: number;
}

export interface BarsProps extends Look {
  /** Undefined while they are loading. */
  bars: readonly { name: string; value: number }[] | undefined;
  /** How many bars to expect; they decide the height while loading and without data. */
  awaited?: number;
}

const BAR = 6;
const TEXT = 24;
const GAP = DIMENS.marginMedium;
const ROW = TEXT + BAR;

const styles = StyleSheet.create({
  rows: { gap: GAP },
  texts: { flexDirection: 'row', alignItems: 'center', height: TEXT, gap: DIMENS.mediumMargin },
  name: { flex: 1 },
  track: { height: BAR, borderRadius: BAR / 2, overflow: 'hidden' },
  value: { height: BAR, borderRadius: BAR / 2 },
  waiting: { height: ROW, justifyContent: 'space-between' },
  waitingName: { width: '45%', marginTop: 6 },
});

/** A name and its value above a bar. */
export function Bar({
  name,
  value,
  type = TextType.Tag,
  figureType = TextType.Tag2,
  trackColor = Color.BG50,
  figure = percentText,
}: BarProps) {
  const theme = useTheme();
  const width = `${Math.max(0, Math.min(100, value))}%` as const;
  return (
    <View>
      <View style={styles.texts}>
        <TextView numberOfLines={1} style={styles.name} type={type}>
          {name}
        </TextView>
        <TextView type={figureType}>{figure(value)}</TextView>
      </View>
      <View style={[styles.track, { backgroundColor: theme[trackColor] }]}>
        <View style={[styles.value, { width, backgroundColor: theme[Color.BG28] }]} />
      </View>
    </View>
  );
}

/**
 * Shares of a whole as bars, one below the other. The height stays the same while loading, without data and with data.
 */
export function Bars({ bars, awaited = 6, ...look }: BarsProps) {
  if (!bars) {
    return (
      <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.rows}>
        {Array.from({ length: awaited }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: grey shapes are all alike
          <View key={index} style={styles.waiting}>
            <Placeholder style={styles.waitingName} />
            <Placeholder style={styles.track} />
          </View>
        ))}
      </View>
    );
  }
  if (bars.length === 0) return <NoValues height={awaited * (ROW + GAP) - GAP} text="Nothing to show yet" />;
  return (
    <View style={styles.rows}>
      {bars.map(({ name, value }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the server may name two bars alike
        <Bar {...look} key={place} name={name} value={value} />
      ))}
    </View>
  );
}
