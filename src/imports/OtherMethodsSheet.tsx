import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

interface Props {
  open: boolean;
  onClose: () => void;
  onChoose: (mode: string) => void;
}

const METHODS = [
  { mode: IMPORT_FUND_MODES.FORWARD_EMAIL, icon: 'envelop', text: 'Forward statement by email' },
  { mode: IMPORT_FUND_MODES.UPLOAD, icon: 'file-arrow-up', text: 'Upload CAS statement' },
];

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, minHeight: DIMENS.actionableHeight },
  text: { flex: 1 },
});

export const OtherMethodsSheet = ({ open, onClose, onChoose }: Props) => (
  <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && onClose()} open={open}>
    <View style={styles.sheet}>
      <BottomSheetHeader onClose={onClose} text="Import funds with other methods" textType={TextType.Headline4} />
      <TextView color={Color.Text2} type={TextType.Body}>
        Alternatively, you may choose one of the below methods to import your external funds
      </TextView>
      <View>
        <Divider />
        {METHODS.map(({ mode, icon, text }) => (
          <View key={mode}>
            <Touchable onPress={() => onChoose(mode)} style={styles.row}>
              <Icon name={icon} />
              <TextView style={styles.text} type={TextType.Action}>
                {text}
              </TextView>
              <Icon name="chevron-right" size={20} />
            </Touchable>
            <Divider />
          </View>
        ))}
      </View>
    </View>
  </BottomSheet>
);
