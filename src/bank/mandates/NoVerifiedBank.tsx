import { useNavigation } from '@/app/navigation/useNavigation';
import { BankNotVerifiedSheet } from '@/invest/payment/BankNotVerifiedSheet';
import { TroubleSheet } from '@/invest/payment/TroubleSheet';
import { Color } from '@/names/colors';
import { MOST_ACCOUNTS, TOO_MANY_ACCOUNTS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';

interface Props {
  visible: boolean;
  /** How many accounts there are, none of them verified. */
  accounts: number;
  /** Only the primary account can have the mandate, so adding another one does not help. */
  needsPrimary?: boolean;
}

const NONE = 'Your SIPs are paid from a bank account. Please add one first.';
const PRIMARY = 'Your SIPs are paid from your primary account, which is not verified. Please verify it first.';

/** Shown if no account is verified, so that none can have a mandate. Adding or verifying one leaves the set-up. */
export function NoVerifiedBank({ visible, accounts, needsPrimary }: Props) {
  const navigation = useNavigation();
  const theme = useTheme();
  const addBank = () => {
    if (accounts < MOST_ACCOUNTS) {
      return navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary' });
    }
    toast.show({ text: TOO_MANY_ACCOUNTS, duration: 3000, backgroundColor: theme[Color.ConrastBG] });
  };
  const validateBank = () =>
    navigation.replace(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
      doPennyDrop: false,
      mode: 'rectify-details',
      origin: 'purchase',
      showEditOption: false,
    });
  const close = () => navigation.goBack();
  if (accounts === 0) {
    const add = { label: '+ Add Bank', onPress: addBank };
    return (
      <TroubleSheet actions={[add]} onClose={close} open={visible} texts={[NONE]} title="No verified bank account" />
    );
  }
  if (needsPrimary) {
    return (
      <TroubleSheet
        actions={[{ label: 'Validate Bank', onPress: validateBank }]}
        onClose={close}
        open={visible}
        texts={[PRIMARY]}
        title="Primary account not verified"
      />
    );
  }
  return <BankNotVerifiedSheet onAddBank={addBank} onClose={close} onValidateBank={validateBank} visible={visible} />;
}
