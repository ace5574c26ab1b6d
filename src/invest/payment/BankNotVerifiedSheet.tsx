import { TroubleSheet } from './TroubleSheet';

const TEXT =
  'The bank account(s) you have added are not verifed. Please do bank account verification to any or all of those accounts';

interface BankNotVerifiedSheetProps {
  visible: boolean;
  onAddBank: () => void;
  onValidateBank: () => void;
  onClose: () => void;
}

/** Shown if the user has bank accounts, but none of them is verified. */
export function BankNotVerifiedSheet({ visible, onAddBank, onValidateBank, onClose }: BankNotVerifiedSheetProps) {
  return (
    <TroubleSheet
      actions={[
        { label: '+ Add Bank', onPress: onAddBank },
        { label: 'Validate Bank', onPress: onValidateBank },
      ]}
      onClose={onClose}
      open={visible}
      texts={[TEXT]}
      title="No verified bank account"
    />
  );
}
