import { StyleSheet, View } from 'react-native';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface Props {
  open: boolean;
  /** The caller must set `open` to false. */
  onClose: () => void;
  onAdd: () => void;
  fund: Record<string, unknown>;
}

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding },
  close: { alignSelf: 'flex-end' },
  middle: { alignItems: 'center', gap: DIMENS.margin, paddingBottom: DIMENS.largePadding },
  text: { textAlign: 'center' },
  button: { margin: 0 },
});

/** Asks for the nominee details that new rules require of every investor. */
export function NomineeSheet({ open, onClose, onAdd, fund }: Props) {
  return (
    <BottomSheet
      onClose={(reason) => reason === 'user' && onClose()}
      open={open}
      trackingData={{ extraInfo: { label: 'Add Nominee Details', ...fund } }}
    >
      <View style={styles.content}>
        <Touchable
          accessibilityLabel="Close"
          hitSlop={12}
          onPress={onClose}
          style={styles.close}
          trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Close Nominee Details Popup' } }}
        >
          <Icon name="close" size={24} type="inactive" />
        </Touchable>
        <View style={styles.middle}>
          <Icon name="information-outline" size={80} type="active" />
          <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline3}>
            Add Nominee details to continue investing
          </TextView>
          <TextView style={styles.text} type={TextType.Body}>
            SEBI now requires investors to provide additional nominee details for new mutual fund investments.
          </TextView>
        </View>
        <Button label="Add Nominee Details" onPress={onAdd} style={styles.button} />
      </View>
    </BottomSheet>
  );
}
