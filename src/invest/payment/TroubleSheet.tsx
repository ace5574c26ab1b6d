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
  /** What happened, paragraph by paragraph. */
  texts: string[];
  /** One, or two of equal weight; the last one is filled. */
  actions: ConfirmAction[];
  onClose: () => void;
  /** Whether a drag, the back button or a tap outside closes it, too. */
  dismissable?: boolean;
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
});

/** Something stands in the way of a payment: what it is, and what can be done. */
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
