import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useFund } from '../FundContext';
import { plotOf, type Spot } from './insights';

const SIZE = 180;
const DOT = 12;
const AXIS = 20;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: DIMENS.margin },
  box: { width: SIZE, height: SIZE, borderWidth: DIMENS.borderWidth, borderRadius: 10 },
  line: { position: 'absolute' },
  dot: { width: DOT, height: DOT, borderRadius: 3 },
  side: { flexDirection: 'row', alignItems: 'center' },
  // A rotated text keeps the width that it has without the rotation, so it needs a box of its own.
  upright: { width: AXIS, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  turned: { width: SIZE, textAlign: 'center', transform: [{ rotate: '-90deg' }] },
  below: { marginLeft: 2 * AXIS, width: SIZE, alignItems: 'center' },
  legend: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
});

function Arrow({ isUp = false }: { isUp?: boolean }) {
  const theme = useTheme();
  const path = isUp ? `M10 ${SIZE - 8}V10M5 15l5 -5l5 5` : `M8 10H${SIZE - 10}M${SIZE - 15} 5l5 5l-5 5`;
  return (
    <Svg height={isUp ? SIZE : AXIS} width={isUp ? AXIS : SIZE}>
      <Path d={path} fill="none" stroke={theme[Color.Border2]} strokeLinecap="round" strokeWidth={1.5} />
    </Svg>
  );
}

function Dot({ at, color }: { at: Spot; color: ColorToken }) {
  const theme = useTheme();
  const position = { left: SIZE * at.risk, top: SIZE * at.gain };
  return <View style={[styles.line, styles.dot, position, { backgroundColor: theme[color] }]} />;
}

function Name({ color, text }: { color: ColorToken; text: string }) {
  const theme = useTheme();
  return (
    <View style={styles.legend}>
      <View style={[styles.dot, { backgroundColor: theme[color] }]} />
      <TextView type={TextType.Tag}>{text}</TextView>
    </View>
  );
}

/** A chart of returns against risk, with a point for the fund and one for its category. */
export function FundVsCatQuad() {
  const theme = useTheme();
  const spots = plotOf(useFund());
  if (!spots) return null;
  const line = { backgroundColor: theme[Color.Border1] };
  return (
    <View style={styles.row}>
      <View>
        <View style={styles.side}>
          <View style={styles.upright}>
            <TextView color={Color.Text3} style={styles.turned} type={TextType.Tag}>
              Return
            </TextView>
          </View>
          <Arrow isUp />
          <View style={[styles.box, { borderColor: theme[Color.Border1] }]}>
            <View style={[styles.line, line, { left: SIZE / 2 - 1, width: 1, height: '100%' }]} />
            <View style={[styles.line, line, { top: SIZE / 2 - 1, height: 1, width: '100%' }]} />
            <Dot at={spots.category} color={Color.Text2} />
            <Dot at={spots.fund} color={Color.Primary} />
          </View>
        </View>
        <View style={styles.below}>
          <Arrow />
          <TextView color={Color.Text3} type={TextType.Tag}>
            Risk
          </TextView>
        </View>
      </View>
      <View style={{ gap: DIMENS.margin }}>
        <Name color={Color.Primary} text="This fund" />
        <Name color={Color.Text2} text="Category" />
      </View>
    </View>
  );
}
