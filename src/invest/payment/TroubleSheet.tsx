import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { type ConfirmAction, ConfirmSheet } from '@/ui/widgets/ConfirmSheet';

interface TroubleSheetProps {
  open: boolean;
  title?: string;
  /** What happened, one paragraph each. */
  texts: string[];
  /** One action, or two of equal weight; the last one is filled. */
  actions: ConfirmAction[];
  onClose: () => void;
  /** Whether a drag, the back button or a tap outside closes it as well. */
  dismissable?: boolean;
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
});

/** Explains why a payment is not possible and what the user can do. */
export function TroubleSheet({ open, title, texts, actions, onClose, dismissable = false }: TroubleSheetProps) {
  return (
    <ConfirmSheet
      actions={actions}
      dismissable={dismissable}
      onClose={onClose}
      open={open}
      title={title}
      titleType={TextType.H2}
    >
      <View style={styles.message}>
        <Drawing name="went-wrong" />
        <TextView style={styles.centred} type={TextType.H2}>
          Something went wrong!
        </TextView>
        {texts.map((text) => (
          <TextView color={Color.Text2} key={text} style={styles.centred} type={TextType.Body}>
            {text}
          </TextView>
        ))}
      </View>
    </ConfirmSheet>
  );
}
