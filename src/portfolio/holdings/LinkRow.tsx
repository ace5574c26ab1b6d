import { StyleSheet } from 'react-native';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface LinkRowProps {
  icon: string;
  label: string;
  onPress: () => void;
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, minHeight: 56 },
  label: { flex: 1 },
});

/** A row that opens something about a holding. */
export const LinkRow = ({ icon, label, onPress, trackingData }: LinkRowProps) => (
  <Touchable onPress={onPress} style={styles.row} trackingData={trackingData}>
    <Icon name={icon} />
    <TextView style={styles.label} type={TextType.Action}>
      {label}
    </TextView>
    <Icon name="chevron-right" type="inactive" />
  </Touchable>
);
