import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { CHART_HEIGHT } from './FundChart';

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingHorizontal: DIMENS.margin, gap: DIMENS.mediumMargin },
  logo: { width: 36, height: 36 },
  name: { textAlign: 'center' },
  unnamed: { width: 220, height: 20, marginVertical: 4 },
  tags: { width: 140, marginVertical: 4 },
  numbers: { flexDirection: 'row', width: '100%', marginTop: DIMENS.margin, gap: DIMENS.largeMargin },
  half: { flex: 1, gap: DIMENS.mediumMargin },
  figure: { width: '70%', height: 20 },
  caption: { width: '40%' },
  chart: { width: '100%', height: CHART_HEIGHT / 2, marginTop: DIMENS.headerMargin },
});

const Figure = () => (
  <View style={styles.half}>
    <Placeholder style={styles.caption} />
    <Placeholder style={styles.figure} />
    <Placeholder style={styles.caption} />
  </View>
);

/** The shapes of a fund's page. Whoever comes from a list already sees the name. */
export function FundPageWaiting({ fundName }: { fundName?: string }) {
  return (
    <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.page}>
      <Placeholder style={styles.logo} />
      {fundName ? (
        <TextView style={styles.name} type={TextType.Headline3}>
          {fundName}
        </TextView>
      ) : (
        <Placeholder style={styles.unnamed} />
      )}
      <Placeholder style={styles.tags} />
      <View style={styles.numbers}>
        <Figure />
        <Figure />
      </View>
      <Placeholder style={styles.chart} />
    </View>
  );
}
