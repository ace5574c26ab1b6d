import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';

export interface Column {
  /** Below the column, on two lines at most. */
  caption: string;
  value: number;
  /** Above the column. */
  figure: string;
  /** Highlights a column; the others have the colour of text. */
  color?: ColorToken;
}

export interface ColumnsProps {
  /** Two to five; undefined while they are loading. */
  columns: readonly Column[] | undefined;
  /** A line across all of them, such as inflation. */
  level?: { value: number; color: ColorToken };
  /** The background behind the chart. The figures have it, too, so that `level` does not cross them. */
  ground?: ColorToken;
}

const HEIGHT = 104;
const WIDTH = 28;
const FIGURE = 20;
const CAPTION = 32;

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', height: FIGURE + HEIGHT + CAPTION },
  column: { flex: 1, alignItems: 'center' },
  figure: { position: 'absolute', height: FIGURE, left: -DIMENS.mediumMargin, right: -DIMENS.mediumMargin },
  figureText: { alignSelf: 'center', paddingHorizontal: DIMENS.tinyMargin },
  bar: { position: 'absolute', width: WIDTH },
  caption: { position: 'absolute', top: FIGURE + HEIGHT, height: CAPTION, justifyContent: 'center' },
  captionText: { textAlign: 'center', lineHeight: 14 },
  level: { position: 'absolute', left: 0, right: 0, height: 1 },
});

/** A few amounts as columns on a common baseline; negative ones are below it. */
export function Columns({ columns, level, ground = Color.BG }: ColumnsProps) {
  const theme = useTheme();
  if (!columns) {
    return (
      <View accessibilityLabel="Loading" accessibilityRole="progressbar">
        <Placeholder style={{ height: FIGURE + HEIGHT + CAPTION }} />
      </View>
    );
  }
  const values = [...columns.map(({ value }) => value), ...(level ? [level.value] : []), 0];
  const [high, low] = [Math.max(...values), Math.min(...values)];
  const scale = high > low ? HEIGHT / (high - low) : 0;
  const topOf = (value: number) => FIGURE + (scale ? (high - value) * scale : HEIGHT);
  return (
    <View style={styles.columns}>
      {level ? <View style={[styles.level, { top: topOf(level.value), backgroundColor: theme[level.color] }]} /> : null}
      {columns.map(({ caption, value, figure, color = Color.Text2 }) => {
        const top = topOf(Math.max(0, value));
        const isDown = value < 0;
        const round = isDown
          ? { borderBottomLeftRadius: DIMENS.radius4, borderBottomRightRadius: DIMENS.radius4 }
          : { borderTopLeftRadius: DIMENS.radius4, borderTopRightRadius: DIMENS.radius4 };
        return (
          <View collapsable={false} key={caption} style={styles.column}>
            <View style={[styles.figure, { top: top - FIGURE }]}>
              <TextView
                color={color}
                numberOfLines={1}
                style={[styles.figureText, { backgroundColor: theme[ground] }]}
                type={TextType.Tag2}
              >
                {figure}
              </TextView>
            </View>
            <View
              style={[styles.bar, round, { top, height: Math.abs(value) * scale, backgroundColor: theme[color] }]}
            />
            <View style={styles.caption}>
              <TextView color={color} numberOfLines={2} style={styles.captionText} type={TextType.Tag}>
                {caption}
              </TextView>
            </View>
          </View>
        );
      })}
    </View>
  );
}
