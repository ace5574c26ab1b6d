import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface AddButtonProps {
  label: string;
  onPress: () => void;
  trackingData: TrackingData;
}

const styles = StyleSheet.create({ add: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin } });

/** A button in the header of a list to which the user can add funds. */
export const AddButton = ({ label, onPress, trackingData }: AddButtonProps) => (
  <Touchable hitSlop={12} onPress={onPress} style={styles.add} trackingData={trackingData}>
    <Icon name="plus-circle" size={18} type="active" />
    <TextView color={Color.Primary} type={TextType.Action}>
      {label}
    </TextView>
  </Touchable>
);
