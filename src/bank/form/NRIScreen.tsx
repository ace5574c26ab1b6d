import { useState } from 'react';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { CartBar } from '@/invest/CartBar';
import { nameWithCategory } from '@/invest/cart';
import { useOwnCart } from '@/invest/useOwnCart';
import { DIMENS } from '@/ui/theme/dimens';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { AccountFields } from './AccountFields';
import { accountRecord } from './accountRecord';
import { BANK_FORM_TEXTS, missingAccount } from './bankFormTexts';
import { FormPage } from './FormPage';
import { IfscSearchLink } from './IfscSearchLink';
import { useAccountForm } from './useAccountForm';
import { useReplacement } from './useReplacement';

const nothing = () => undefined;

/** The form for the bank account of a user who lives abroad. */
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
  const user = useGetUserDetailsQuery().data?.userDetails;
  const [primaryNumber, setPrimaryNumber] = useState<string>();
  // The form does not show the stored account. It replaces the one that was stored when it was opened.
  if (user && primaryNumber === undefined) setPrimaryNumber(user.entity?.userBankDetails?.accountNo ?? '');
  const askToReplace = useReplacement(primaryNumber ?? '');
  const submit = async () => {
    if (!branch) return;
    const { accountNo, bank, ifscCode } = accountRecord(values.confirmation, branch);
    const mayReplace = askToReplace(values.confirmation);
    const outcome = await save((now) =>
      mayReplace(now) ? { userDetail: { userBankDetails: { accountNo, bank, ifscCode } } } : null,
    );
    if (outcome.is !== 'refused') return;
    form.refuse({ confirmation: outcome.messages.accountNo, ifsc: outcome.messages.ifscCode });
  };
  const bar = cart ? (
    <CartBar
      cart={cart}
      disabled={!form.isValid || isSaving}
      onPress={() => void submit()}
      subTitle={nameWithCategory(cart)}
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
