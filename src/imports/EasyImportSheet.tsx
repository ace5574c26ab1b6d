import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { MarkedLine } from '@/ui/widgets/MarkedLine';

const ADVANTAGES = [
  'Quick generation of your fund statement',
  'Secured email tracking only for Consolidated Account Statement (CAS)',
  'Automated monthly portfolio updation (you may choose to disable it in the future)',
];

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.marginMedium },
  button: { margin: 0, marginTop: DIMENS.mediumMargin },
});

/** Explains the advantages of importing from a mailbox. */
export const EasyImportSheet = ({ open, onClose }: { open: boolean; onClose: () => void }) => (
  <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && onClose()} open={open}>
    <View style={styles.sheet}>
      <BottomSheetHeader onClose={onClose} text="Easy Import" textType={TextType.Headline4} />
      <TextView color={Color.Text2} type={TextType.Body}>
        This is the simplest and safest way for the app users to import all their mutual fund investments and track them
        at one place.
      </TextView>
      <View role="list">
        {ADVANTAGES.map((text) => (
          <MarkedLine key={text} text={text} />
        ))}
      </View>
      <Button label="Sounds good!" onPress={onClose} style={styles.button} />
    </View>
  </BottomSheet>
);
