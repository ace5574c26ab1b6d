/*
 * Draws the logo from a vector tick and the remaining letters as text, with both sized by one
 * factor that depends on the theme.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Color } from '@/names/colors';
import { TextView } from '@/ui/kit';
import { useFaces } from '@/ui/theme/fonts';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  word: { fontFamily: FONTS.primary.w900.normal },
});

/** The product's name, whose first letter is a tick; smaller on a dark page. */
export function Logo() {
  useFaces('Nunito-Black');
  const theme = useTheme();
  // Any theme other than 'light' gets two thirds: the row's height of 38 becomes about 25.3, and
  // the font size of 25 about 16.7.
  const scale = theme.currentTheme === 'light' ? 1 : 2 / 3;
  // Screen readers get the whole row as one image with the full name; the text is hidden from them
  // because it lacks the first letter.
  return (
    <View accessibilityLabel="Vontra" accessibilityRole="image" accessible style={[styles.row, { height: 38 * scale }]}>
      <Svg height={28 * scale} style={[{ marginBottom: 8 * scale }]} viewBox="0 0 28 28" width={28 * scale}>
        <Path
          d="M3.5 15 12 24 24.5 4"
          fill="none"
          stroke={theme[Color.Primary]}
          strokeLinecap="round"
          strokeLinejoin="round"
          strokeWidth={6}
        />
      </Svg>
      <TextView
        aria-hidden
        color={Color.Text1}
        style={[styles.word, { fontSize: 25 * scale, lineHeight: 38 * scale, marginLeft: -3 * scale }]}
      >
        ontra
      </TextView>
    </View>
  );
}
