import { ScrollView, StyleSheet } from 'react-native';
import { useSaveUserDetails } from '@/app/useSaveUserDetails';
import { CartBar } from '@/invest/CartBar';
import { useCart } from '@/invest/CartContext';
import { Container } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { AccountFields } from './AccountFields';
import { accountRecord } from './accountRecord';
import { BANK_FORM_TEXTS, missingAccount } from './bankFormTexts';
import { IfscSearchLink } from './IfscSearchLink';
import { useAccountForm } from './useAccountForm';

const styles = StyleSheet.create({ form: { padding: DIMENS.padding, gap: DIMENS.margin40 } });

const nothing = () => undefined;

/** The bank account of somebody who lives abroad. */
export default function NRIScreen() {
  const { cart } = useCart();
  const { save, isSaving } = useSaveUserDetails();
  const form = useAccountForm({
    accountProblem: missingAccount,
    texts: BANK_FORM_TEXTS,
    onLookup: nothing,
    onInvalid: nothing,
  });
  const { values, branch } = form;
  const submit = async () => {
    if (!branch) return;
    const { accountNo, bank, ifscCode } = accountRecord(values.confirmation, branch);
    const outcome = await save({ userDetail: { userBankDetails: { accountNo, bank, ifscCode } } });
    if (outcome.is !== 'refused') return;
    form.refuse({ confirmation: outcome.messages.accountNo, ifsc: outcome.messages.ifscCode });
  };
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        <AccountFields form={form} />
        <IfscSearchLink label="Search here" question="Dont know IFSC Code?" />
      </ScrollView>
      {cart ? (
        <CartBar
          cart={cart}
          disabled={!form.isValid || isSaving}
          onPress={() => void submit()}
          subTitle={`${cart.name}: ${cart.fundCategory}`}
        />
      ) : null}
      <SavingSheet open={isSaving} />
    </Container>
  );
}
