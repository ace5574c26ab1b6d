import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const FIGURES = [
  ['40,000', 'employer firms'],
  ['₹800 Cr', 'taxes filed'],
  ['1.8M', 'people-hours saved'],
] as const;

const styles = StyleSheet.create({
  block: { paddingHorizontal: DIMENS.margin, paddingVertical: DIMENS.largeMargin, gap: DIMENS.marginLarge },
  centred: { textAlign: 'center' },
  figures: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  figure: { flex: 1 },
});

/** Advertises how many people use the tax product. */
export const AchievementStats = () => (
  <View style={styles.block}>
    <View>
      <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
        Loved by over
      </TextView>
      <TextView style={styles.centred} type={TextType.Headline2}>
        <TextView color={Color.Success} type={TextType.Headline2}>
          6 million
        </TextView>
        {' tax payers'}
      </TextView>
    </View>
    <View style={styles.figures}>
      {FIGURES.map(([figure, caption]) => (
        <View key={caption} style={styles.figure}>
          <TextView style={styles.centred} type={TextType.Headline4}>
            {figure}
            <TextView color={Color.Success} type={TextType.Headline4}>
              +
            </TextView>
          </TextView>
          <TextView color={Color.Text3} style={styles.centred} type={TextType.Tag}>
            {caption}
          </TextView>
        </View>
      ))}
    </View>
  </View>
);
