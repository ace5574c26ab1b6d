import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { StatusTag } from '@/ui/widgets/StatusTag';

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.4)' },
  card: {
    width: 260,
    alignItems: 'center',
    padding: DIMENS.largePadding,
    gap: DIMENS.marginMedium,
    borderRadius: DIMENS.radius16,
  },
  tag: { alignSelf: 'center' },
});

/** Shown until the parent hides it. The back button doesn't close it. */
export function CouponAppliedModal({ savedAmount, showModal }: { savedAmount: string; showModal: boolean }) {
  const theme = useTheme();
  if (!showModal) return null;
  return (
    <ScreenLayer animationType="fade" onRequestClose={() => {}}>
      <View style={styles.veil}>
        <LiveRegion style={[styles.card, { backgroundColor: theme[Color.BG4] }]}>
          <Drawing name="coupon-applied" />
          <StatusTag is="done" label="COUPON APPLIED" style={styles.tag} />
          <TextView color={Color.Text3} type={TextType.Body}>
            You Saved
          </TextView>
          <TextView type={TextType.Headline2}>{savedAmount}</TextView>
        </LiveRegion>
      </View>
    </ScreenLayer>
  );
}
