import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { Slider } from '@/ui/widgets/Slider';
import { leastOnSlider, MOST_PROPOSED } from './mandateFigures';

interface Props {
  open: boolean;
  /** Whole rupees. */
  amount: number;
  /** The minimum that the server requires. */
  minimum: number | null | undefined;
  onChange: (amount: number) => void;
  onClose: () => void;
}

const WHY =
  'Your mandate amount should be more than your SIP amount. We recommend setting ₹90,000 to ensure smooth processing of your future SIPs';

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.margin },
  figure: { alignItems: 'center', marginTop: DIMENS.margin },
  button: { margin: 0 },
});

/** Asks for the highest amount that may be debited, in steps of 10,000. */
export function LimitSheet({ open, amount, minimum, onChange, onClose }: Props) {
  const least = leastOnSlider(minimum);
  return (
    <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && onClose()} open={open}>
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text="Maximum mandate amount" textType={TextType.Headline4} />
        <TextView color={Color.Text2} type={TextType.Body}>
          {WHY}
        </TextView>
        <View style={styles.figure}>
          <TextView color={Color.Text3} type={TextType.Body}>
            Mandate transaction limit
          </TextView>
          <TextView color={Color.Primary} type={TextType.Headline2}>
            {rupees(amount)}
          </TextView>
        </View>
        <Slider
          accessibilityLabel="Mandate transaction limit"
          valueText={rupees(amount)}
          max={MOST_PROPOSED}
          min={least}
          onChange={onChange}
          step={10_000}
          value={amount}
        />
        <TextView color={Color.Text3} type={TextType.Body3}>
          {`Minimum mandate amount: ${rupees(least, { tight: true })}`}
        </TextView>
        <Button label="Done" onPress={onClose} style={styles.button} />
      </View>
    </BottomSheet>
  );
}
