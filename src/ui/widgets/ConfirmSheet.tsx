import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { BottomSheet } from '@/ui/kit/BottomSheet';
import { Button } from '@/ui/kit/Button';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from './BottomSheetHeader';

export interface ConfirmAction {
  label: string;
  onPress: () => void;
  trackingData?: TrackingData;
  /** False if the caller records the press itself. */
  trackPress?: boolean;
}

export interface ConfirmSheetProps {
  open: boolean;
  title?: string;
  titleType?: TextType;
  /**
   * The buttons, side by side. The last one is filled, the others are outlined. They do not close the sheet: the caller
   * sets `open` to false.
   */
  actions: readonly ConfirmAction[];
  /** Called for the close icon, a drag, the back button or a tap outside: the caller sets `open` to false. */
  onClose: () => void;
  /** Whether a drag, the back button and a tap outside close the sheet, too. */
  dismissable?: boolean;
  trackingData?: TrackingData;
  /** Tracking fields of the close icon; they override its label "X" and the title. */
  closeInfo?: Record<string, unknown>;
  text?: string;
  /** Shown between the text and the buttons. */
  children?: ReactNode;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  // The drag handle above has its own padding.
  belowHandle: { paddingTop: 0 },
  actions: { flexDirection: 'row', gap: DIMENS.marginMedium },
  action: { flex: 1 },
  button: { margin: 0 },
});

/** A sheet that asks a question, with a button for each answer. */
export function ConfirmSheet({
  open,
  title,
  titleType = TextType.Headline4,
  actions,
  onClose,
  dismissable = true,
  trackingData,
  closeInfo,
  text,
  children,
}: ConfirmSheetProps) {
  return (
    <BottomSheet
      closeOnDragDown={dismissable}
      closeOnPressBack={dismissable}
      closeOnPressMask={dismissable}
      onClose={(reason) => {
        // After a press on an answer the caller has already set `open` to false, and may have opened the sheet again.
        if (reason === 'user') onClose();
      }}
      open={open}
      trackingData={trackingData}
    >
      <View style={[styles.sheet, dismissable && styles.belowHandle]}>
        <BottomSheetHeader extraTrackingInfo={closeInfo} onClose={onClose} text={title} textType={titleType} />
        {text ? (
          <TextView color={Color.Text2} type={TextType.Body}>
            {text}
          </TextView>
        ) : null}
        {children}
        <View style={styles.actions}>
          {actions.map(({ label, ...button }, index) => (
            <View key={label} style={styles.action}>
              <Button
                {...button}
                label={label}
                mode={index < actions.length - 1 ? 'outlined' : 'contained'}
                style={styles.button}
              />
            </View>
          ))}
        </View>
      </View>
    </BottomSheet>
  );
}
