import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

interface Action {
  label: string;
  onPress: () => void;
}

interface TroubleSheetProps {
  open: boolean;
  title?: string;
  /** What happened, paragraph by paragraph. */
  texts: string[];
  /** One, or two of equal weight; the last one is filled. */
  actions: Action[];
  onClose: () => void;
  /** Whether a drag, the back button or a tap outside closes it, too. */
  dismissable?: boolean;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  message: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  actions: { flexDirection: 'row', gap: DIMENS.margin },
  action: { flex: 1 },
});

/** Something stands in the way of a payment: what it is, and what can be done. */
export function TroubleSheet({ open, title, texts, actions, onClose, dismissable = false }: TroubleSheetProps) {
  return (
    <BottomSheet
      closeOnDragDown={dismissable}
      closeOnPressBack={dismissable}
      closeOnPressMask={dismissable}
      onClose={(reason) => {
        if (reason === 'user') onClose();
      }}
      open={open}
    >
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text={title} textType={TextType.H2} />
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
        <View style={styles.actions}>
          {actions.map(({ label, onPress }, index) => (
            <View key={label} style={styles.action}>
              <Button
                label={label}
                mode={index < actions.length - 1 ? 'outlined' : 'contained'}
                onPress={onPress}
                style={{ margin: 0 }}
              />
            </View>
          ))}
        </View>
      </View>
    </BottomSheet>
  );
}
