import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/kit/Card';
import { DIMENS } from '@/ui/theme/dimens';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { InkCard } from '../InkCard';

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: DIMENS.margin, gap: DIMENS.marginMedium, overflow: 'hidden' },
  side: { marginHorizontal: DIMENS.margin },
  worth: { height: 207, padding: DIMENS.padding, gap: DIMENS.margin },
  value: { width: '45%', height: 24 },
  investments: { height: 56, flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  sign: { width: 24, height: 24 },
  chart: { height: 101 },
  periods: { height: 20, marginTop: 36, marginBottom: 8 },
  row: { flexDirection: 'row', gap: DIMENS.marginMedium },
  tile: { flex: 1 },
  tileText: { height: 76, gap: DIMENS.marginMedium },
});

const Tile = () => (
  <Card padding={DIMENS.paddingMedium} style={styles.tile}>
    <View style={styles.tileText}>
      <Placeholder style={styles.sign} />
      <Placeholder style={{ width: '75%' }} />
      <Placeholder style={{ width: '50%' }} />
    </View>
  </Card>
);

/** The placeholder of the dashboard, with the same layout. */
export const DashboardWaiting = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={styles.page}>
    <InkCard style={[styles.side, styles.worth]}>
      <Placeholder style={{ width: '30%' }} />
      <Placeholder style={styles.value} />
      <Placeholder style={{ width: '40%' }} />
    </InkCard>
    <Card padding={0} style={[styles.side, { paddingHorizontal: DIMENS.padding }]}>
      <View style={styles.investments}>
        <Placeholder style={styles.sign} />
        <Placeholder style={{ width: '45%' }} />
      </View>
    </Card>
    <View style={styles.side}>
      <Placeholder style={styles.chart} />
      <Placeholder style={styles.periods} />
    </View>
    {[0, 1].map((place) => (
      <View key={place} style={[styles.side, styles.row]}>
        <Tile />
        <Tile />
      </View>
    ))}
  </View>
);
