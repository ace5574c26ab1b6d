import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_RADIO_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { tracked } from '@/ui/kit/tracked';
import { DIMENS } from '@/ui/theme/dimens';

export interface RadioRowProps {
  label: string;
  isChosen: boolean;
  /** Called for every press, also on the selected row: a choice cannot be cleared. */
  onPress: () => void;
  disabled?: boolean;
  trackingData?: TrackingData;
  /** Shown at the right edge. */
  children?: ReactNode;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight, gap: DIMENS.marginMedium },
  label: { flex: 1 },
});

/** Groups the rows of one question, so that the arrow keys move between them. */
export const RadioRows = ({ children }: { children: ReactNode }) => (
  <View accessibilityRole="radiogroup">{children}</View>
);

/** One answer of several, as a list row. Put all rows of a question into `RadioRows`. */
export function RadioRow({ label, isChosen, onPress, disabled = false, trackingData, children }: RadioRowProps) {
  const color = isChosen ? Color.Text1 : disabled ? Color.Text4 : Color.Text3;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      disabled={disabled}
      onPress={onPress}
      style={styles.row}
      trackingData={tracked(EVENT_RADIO_BUTTON_CLICKED, { label }, trackingData)}
    >
      <Icon name={isChosen ? 'radiobox-selected_01' : 'radiobox-blank'} type={isChosen ? 'active' : 'inactive'} />
      <TextView color={color} style={styles.label} type={TextType.Action}>
        {label}
      </TextView>
      {children}
    </Touchable>
  );
}
