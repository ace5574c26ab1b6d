import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { RadioRow, RadioRows } from '@/ui/widgets/RadioRow';
import { ADDRESS_PROOF_KEYS, ADDRESS_PROOFS, type AddressProofKey } from '../addressProofKinds';

interface Props {
  open: boolean;
  onClose: () => void;
  /** Called after `onClose`. */
  onTypeSelected: (kind: AddressProofKey) => void;
  /** The current kind. */
  confirmedType?: AddressProofKey;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.mediumMargin },
  button: { margin: 0 },
});

/** Asks which document proves the address. */
export function DocumentTypesSheet({ open, onClose, onTypeSelected, confirmedType = 'aadhar' }: Props) {
  const [marked, setMarked] = useState(confirmedType);
  useEffect(() => setMarked(confirmedType), [confirmedType]);
  return (
    <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && onClose()} open={open}>
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text="Proof Document" textType={TextType.Headline4} />
        <TextView color={Color.Text3} type={TextType.Body}>
          Please choose the right proof document to verify your address
        </TextView>
        <RadioRows>
          {ADDRESS_PROOF_KEYS.map((kind) => (
            <RadioRow
              isChosen={kind === marked}
              key={kind}
              label={ADDRESS_PROOFS[kind].label}
              onPress={() => setMarked(kind)}
              trackingData={{ extraInfo: { label: kind } }}
            />
          ))}
        </RadioRows>
        <Button
          label="Confirm"
          onPress={() => {
            onClose();
            onTypeSelected(marked);
          }}
          style={styles.button}
          trackingData={{ extraInfo: { selectedProof: marked } }}
        />
      </View>
    </BottomSheet>
  );
}
