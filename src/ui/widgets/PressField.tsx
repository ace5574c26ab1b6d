import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { FieldFrame } from '@/ui/kit/FieldFrame';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface PressFieldProps {
  label: string;
  /** The chosen value, or a text that asks for one. */
  value: string;
  error?: string | null;
  onPress: () => void;
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.smallMargin,
    height: 44,
    paddingHorizontal: 7,
    borderRadius: DIMENS.radius4,
  },
  value: { flex: 1 },
});

/** Looks like a text field, but the user chooses the value on a sheet that the caller opens in `onPress`. */
export function PressField({ label, value, error, onPress, trackingData }: PressFieldProps) {
  const theme = useTheme();
  return (
    <FieldFrame error={error} label={label} labelColor={Color.Text2}>
      <Touchable accessibilityLabel={`${label}: ${value}`} onPress={onPress} trackingData={trackingData}>
        <View style={[styles.box, { backgroundColor: theme[Color.InputBg] }]}>
          <TextView color={Color.Text3} numberOfLines={1} style={styles.value} type={TextType.Body}>
            {value}
          </TextView>
          <Icon name="chevron-down" size={20} />
        </View>
      </Touchable>
    </FieldFrame>
  );
}
