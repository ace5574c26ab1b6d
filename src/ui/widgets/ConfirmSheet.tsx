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
  /** For an owner that reports by itself. */
  trackPress?: boolean;
}

export interface ConfirmSheetProps {
  open: boolean;
  title?: string;
  titleType?: TextType;
  /** Side by side. The last one is filled, the others are outlined. They close nothing: the owner takes `open` back. */
  actions: readonly ConfirmAction[];
  /** The close icon, a drag, the back button or a tap outside: the owner takes `open` back. */
  onClose: () => void;
  /** Whether anything but the close icon and the buttons closes it. */
  dismissable?: boolean;
  trackingData?: TrackingData;
  /** What the close icon reports in place of "X" and the title. */
  closeInfo?: Record<string, unknown>;
  text?: string;
  /** What stands between the text and the answers. */
  children?: ReactNode;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  // The handle above has its own room.
  belowHandle: { paddingTop: 0 },
  actions: { flexDirection: 'row', gap: DIMENS.margin },
  action: { flex: 1 },
  button: { margin: 0 },
});

/** One question and its answers. */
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
        // An answer has taken `open` back already, and it may be open again by now.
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
