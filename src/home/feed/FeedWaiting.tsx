import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/kit/Card';
import { DIMENS } from '@/ui/theme/dimens';
import { Placeholder } from '@/ui/widgets/Placeholder';

const styles = StyleSheet.create({
  section: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.largeMargin },
  // As high as a section's heading.
  title: { width: '50%', height: 20, marginTop: 6, marginBottom: 18 },
  card: { flexDirection: 'row', alignItems: 'center', height: 144, gap: DIMENS.margin },
  lines: { width: '55%', gap: DIMENS.marginMedium },
  picture: { width: 64, height: 64, borderRadius: DIMENS.radius8, marginLeft: 'auto' },
});

/** The placeholder of a feed that is loading: a few cards with headings. */
export const FeedWaiting = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar">
    {[0, 1, 2, 3].map((place) => (
      <View key={place} style={styles.section}>
        <Placeholder style={styles.title} />
        <Card padding={DIMENS.padding}>
          <View style={styles.card}>
            <View style={styles.lines}>
              <Placeholder />
              <Placeholder style={{ width: '70%' }} />
            </View>
            <Placeholder style={styles.picture} />
          </View>
        </Card>
      </View>
    ))}
  </View>
);
