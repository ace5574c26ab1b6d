import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

export interface VerificationGuidelineSheetProps {
  open: boolean;
  onClose?: () => void;
  onConfirmationClick: () => void;
  /** Whether a drag, the back button and a tap outside close the sheet. */
  dismissable: boolean;
  /** Called for the close icon. */
  onDismiss: () => void;
}

/** Explains why the user will get a one-time code, before one is sent. */
export function VerificationGuidelineSheet({
  open,
  onClose,
  onConfirmationClick,
  dismissable,
  onDismiss,
}: VerificationGuidelineSheetProps) {
  return (
    <BottomSheet
      closeOnDragDown={dismissable}
      closeOnPressBack={dismissable}
      closeOnPressMask={dismissable}
      onClose={onClose}
      open={open}
    >
      <View style={{ padding: DIMENS.padding }}>
        <BottomSheetHeader onClose={onDismiss} text="Validate your details" textType={TextType.Headline4} />
        <TextView
          color={Color.Text3}
          style={{ marginTop: DIMENS.marginMedium, marginBottom: DIMENS.largeMargin }}
          type={TextType.Body}
        >
          As per SEBI regulation, you need to authenticate the investment and details you have provided like nominee
          name, dob etc through OTP validation.
        </TextView>
        <Button label="Next" onPress={onConfirmationClick} style={{ marginHorizontal: 0 }} />
      </View>
    </BottomSheet>
  );
}
