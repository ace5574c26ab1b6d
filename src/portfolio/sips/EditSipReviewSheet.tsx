import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { rupees } from '@/services/rupeeFormat';
import { BottomSheet, Button, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { ItemHead } from '@/ui/widgets/ItemRow';
import { StatusTag } from '@/ui/widgets/StatusTag';

interface Props {
  open: boolean;
  onClose: () => void;
  sipAmount: number;
  sipDate: number;
  productName: string | null | undefined;
  folio: string | undefined;
  productImageUrl?: string | null;
  effectiveChangeDate: string;
  onConfirmationClick: () => void;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  facts: { flexDirection: 'row', gap: DIMENS.largeMargin },
  button: { margin: 0 },
});

/** Shows the changes to a SIP before they are saved. */
export function EditSipReviewSheet(props: Props) {
  const { open, onClose, sipAmount, sipDate, productName, folio, productImageUrl, effectiveChangeDate } = props;
  return (
    <BottomSheet onClose={(reason) => reason === 'user' && onClose()} open={open}>
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text="Review Changes" />
        <ItemHead
          folio={folio}
          logo={productImageUrl}
          name={productName}
          note={<StatusTag is="accent" label="Edited" />}
        />
        <View style={styles.facts}>
          <CaptionedValue caption="SIP Amount" value={rupees(sipAmount)} />
          <CaptionedValue caption="SIP Date" value={`${NumberFormatUtils.addNumericSuffix(sipDate)} of every month`} />
        </View>
        <Divider />
        <TextView color={Color.Text2} type={TextType.Body}>
          {`Changes effective from ${effectiveChangeDate}`}
        </TextView>
        <Button label="Confirm" onPress={props.onConfirmationClick} style={styles.button} trackPress={false} />
      </View>
    </BottomSheet>
  );
}
