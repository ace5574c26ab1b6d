import { useSaveUserDetails } from '@/app/useSaveUserDetails';
import { CartBar } from '@/invest/CartBar';
import { useOwnCart } from '@/invest/useOwnCart';
import { DIMENS } from '@/ui/theme/dimens';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { AccountFields } from './AccountFields';
import { accountRecord } from './accountRecord';
import { BANK_FORM_TEXTS, missingAccount } from './bankFormTexts';
import { FormPage } from './FormPage';
import { IfscSearchLink } from './IfscSearchLink';
import { useAccountForm } from './useAccountForm';

const nothing = () => undefined;

/** The bank account of somebody who lives abroad. */
export default function NRIScreen() {
  const cart = useOwnCart();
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
  const bar = cart ? (
    <CartBar
      cart={cart}
      disabled={!form.isValid || isSaving}
      onPress={() => void submit()}
      subTitle={`${cart.name}: ${cart.fundCategory}`}
    />
  ) : null;
  return (
    <FormPage foot={bar} gap={DIMENS.margin40}>
      <AccountFields form={form} />
      <IfscSearchLink form={form} label="Search here" question="Dont know IFSC Code?" />
      <SavingSheet open={isSaving} />
    </FormPage>
  );
}
