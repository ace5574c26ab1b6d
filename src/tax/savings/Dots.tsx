import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginTop: DIMENS.mediumMargin },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { flex: 1 },
});

/** Short lines, each after a dot. */
export function Dots({ lines }: { lines: readonly string[] }) {
  const theme = useTheme();
  return lines.map((line) => (
    <View key={line} style={styles.line}>
      <View style={[styles.dot, { backgroundColor: theme[Color.Text2] }]} />
      <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
        {line}
      </TextView>
    </View>
  ));
}
