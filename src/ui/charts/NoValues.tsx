import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: DIMENS.mediumMargin,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: DIMENS.radius4,
  },
  text: { textAlign: 'center' },
});

/** Shown instead of a chart without data, with the same height. */
export function NoValues({ text, height }: { text: string; height: number }) {
  const theme = useTheme();
  return (
    <View style={[styles.box, { height, borderColor: theme[Color.Border2] }]}>
      <TextView color={Color.Text3} style={styles.text} type={TextType.Tag}>
        {text}
      </TextView>
    </View>
  );
}
