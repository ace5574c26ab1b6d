import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Card, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  card: { marginHorizontal: DIMENS.margin },
  content: { alignItems: 'center', paddingVertical: DIMENS.paddingMedium, gap: DIMENS.margin },
  text: { textAlign: 'center' },
  button: { margin: 0, minWidth: 118 },
});

/** Shown until the user has a portfolio. */
export const DashboardTabEmptyStateComponent = ({ onInvestNowButtonPress }: { onInvestNowButtonPress: () => void }) => (
  <Card style={styles.card}>
    <View style={styles.content}>
      <Drawing name="no-holdings" />
      <TextView style={styles.text} type={TextType.Subtitle2}>
        Start building your Mutual Funds Portfolio today and secure your future!
      </TextView>
      <Button block={false} label="Invest now" onPress={onInvestNowButtonPress} small style={styles.button} />
    </View>
  </Card>
);
