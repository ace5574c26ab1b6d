import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useGetUserAndBankDetailsQuery } from '@/api/documents/banks.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { isAccountSettled } from '@/app/user/accountDetails';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { CartBar } from '@/invest/CartBar';
import { nameWithCategory } from '@/invest/cart';
import { useOwnCart } from '@/invest/useOwnCart';
import { Color } from '@/names/colors';
import { BRANCH_BANK_DETAILS_FILLED, TOO_MANY_ACCOUNTS, USER_DETAILS_WORKFLOW } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { attribution } from '@/platform/attribution';
import { toast } from '@/platform/toast';
import { recordValidationErrorEvent } from '@/services/analytics';
import { checkIfOnlyAlphabets } from '@/services/validators';
import { Button, Icon, Input, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { RetryButton } from '@/ui/widgets/RetryButton';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { AccountFields } from './AccountFields';
import { type AccountRecord, accountRecord, additionProblem } from './accountRecord';
import { BANK_FORM_TEXTS, missingAccount } from './bankFormTexts';
import { recordIfscLookup } from './bankReports';
import { FormPage } from './FormPage';
import { IfscSearchLink } from './IfscSearchLink';
import { type AccountField, useAccountForm } from './useAccountForm';
import { useReplacement } from './useReplacement';

export interface BankDetailsParams {
  /** "secondary" adds another account; anything else is about the primary one. */
  addBankType?: string;
  /** What the user has entered before, for another account that was refused. */
  bankDetails?: AccountRecord;
  /** "rectify" asks for the name too, as the bank knows it. */
  mode?: 'create' | 'rectify';
  /** The flow that continues after the check. */
  origin?: string;
  fromScreen?: string;
  /** Shows the waiting purchase at the foot. */
  showCart?: boolean;
  triggeredFrom?: string;
  /** Unused: callers pass the same parameters to several steps. The flow continues after the check of the account. */
  onInfoSaved?: unknown;
  handleVerificationFailure?: boolean;
}

const NOTE =
  'Changes to bank account details later will require paperwork. Please ensure that you give correct information';
const BESIDE =
  'You have invested meanwhile, and your money is paid out to another account of yours. This one will be added beside it.';
const FIELD_NAMES: Record<AccountField, string> = {
  name: 'User name',
  accountNo: 'Bank account number',
  confirmation: 'Confirm Bank account number',
  ifsc: 'IFSC',
};
/** Only errors of these fields keep the user on the form. */
const BLOCKING_FIELDS = ['accountNo', 'ifscCode'];

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: DIMENS.margin, marginTop: DIMENS.mediumMargin },
  text: { flex: 1 },
  button: { margin: 0 },
});

function recordProblem(field: AccountField, errorMessage: string, value: string) {
  const isSecret = field === 'accountNo' || field === 'confirmation';
  recordValidationErrorEvent({
    extraInfo: { fieldName: FIELD_NAMES[field], errorMessage, fromServer: false },
    metabaseData: { enteredText: isSecret ? '' : value },
  });
}

/** The form for a bank account: the first one, its correction, or another one. */
export default function BankDetails() {
  const navigation = useNavigation();
  const params = useParams<'BANK_DETAILS_ROUTE'>();
  const { bankDetails, mode = 'create', origin = 'onboarding', fromScreen } = params;
  const isSecondary = params.addBankType === 'secondary';
  const isCorrection = mode === 'rectify';
  const userDetailsWorkflow = params.triggeredFrom === USER_DETAILS_WORKFLOW;
  const extraInfo = { userDetailsWorkflow };

  const cart = useOwnCart();
  const user = useGetUserAndBankDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const entity = user.data?.userDetails?.entity;
  const saving = useSaveUserDetails();
  const form = useAccountForm({
    saved: isSecondary ? bankDetails : entity?.userBankDetails,
    savedName: entity?.userPersonalDetails?.fullName,
    nameProblem: (name) => (isCorrection && !checkIfOnlyAlphabets(name) ? 'Enter a valid name' : undefined),
    accountProblem: missingAccount,
    texts: BANK_FORM_TEXTS,
    onInvalid: recordProblem,
    onLookup(lookup, ifsc) {
      recordIfscLookup(lookup, ifsc, extraInfo);
      if (lookup.is !== 'unknown') return;
      recordValidationErrorEvent({
        extraInfo: { fieldName: 'IFSC Code', fromServer: true, enteredText: ifsc, errorMessage: BANK_FORM_TEXTS.ifsc },
      });
    },
  });
  const needsPapers = !isSecondary && isAccountSettled(entity);
  // An account that the user has typed before that is not lost: it is added as another one, which needs no documents.
  const [isBeside, setBeside] = useState(false);
  if (needsPapers && form.isTyped && !isBeside) setBeside(true);
  const leadsToPapers = needsPapers && !isBeside;
  useEffect(() => {
    if (!leadsToPapers) return;
    const asked = { mode: 'rectify-details', origin: 'profile' } as const;
    // A link may have opened another screen before the response arrives.
    navigation.whenFocused(() => navigation.replace(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, asked));
  }, [leadsToPapers]);
  const { values, branch, fields } = form;
  const record = branch && accountRecord(values.confirmation, branch);

  const add = () => {
    if (!record) return;
    const problem = additionProblem(values.accountNo, values.ifsc, user.data?.getAllBankAccounts);
    if (problem === 'tooMany') return toast.show({ text: TOO_MANY_ACCOUNTS, duration: 3000 });
    if (problem) return void form.refuse({ confirmation: 'This bank account is already added' });
    navigation.replace(RouteNames.SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE, {
      fromScreen: RouteNames.BANK_DETAILS_ROUTE,
      origin,
      doPennyDrop: true,
      addBankType: 'secondary',
      userPersonalDetails: entity?.userPersonalDetails,
      bankDetails: record,
    });
  };

  const askToReplace = useReplacement(form.replaces);
  const save = async () => {
    const mayReplace = askToReplace(values.confirmation);
    const outcome = await saving.save((now) => {
      if (!mayReplace(now)) return null;
      const fullName = form.nameWith(now.userDetails?.entity?.userPersonalDetails?.fullName);
      const userDetail = { userBankDetails: record, ...(isCorrection && { userPersonalDetails: { fullName } }) };
      return { userDetail, validationGroup: 'PRE_PAYMENT_CHECKS' };
    }, BLOCKING_FIELDS);
    if (outcome.is === 'refused') {
      const { accountNo, ifscCode } = outcome.messages;
      form.refuse({ confirmation: accountNo, ifsc: ifscCode });
    }
    if (outcome.is !== 'saved') return;
    navigation.replace(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
      fromScreen: fromScreen === 'main-deeplink' ? fromScreen : RouteNames.BANK_DETAILS_ROUTE,
      origin,
      doPennyDrop: true,
    });
    attribution.logCustomEvent(BRANCH_BANK_DETAILS_FILLED);
  };

  const submit = () => {
    if (Keyboard.isVisible()) Keyboard.dismiss();
    if (isSecondary || isBeside) add();
    else void save();
  };

  // Without the list, an account could be added twice, or could replace one that must not be replaced.
  const isListMissing = !user.data;
  const button = {
    disabled: !form.isValid || isListMissing || saving.isSaving,
    onPress: submit,
  };
  const foot =
    params.showCart && cart ? (
      <CartBar
        {...button}
        cart={cart}
        subTitle={nameWithCategory(cart)}
        trackingData={{ extraInfo: { label: 'Next', ...extraInfo } }}
      />
    ) : (
      <FootBar>
        <Button {...button} label="Done" style={styles.button} trackCTAStatus trackingData={{ extraInfo }} />
      </FootBar>
    );
  // A loader must not replace what the user has typed.
  const isWaited = !isSecondary && !user.data && user.loading && !form.isTyped;
  if (leadsToPapers || isWaited) return <Loader />;
  return (
    <FormPage foot={foot}>
      {isCorrection ? (
        <Input {...fields.name} autoCapitalize="words" holds="name" label="Name as per bank account" />
      ) : null}
      <AccountFields form={form} trackingData={{ extraInfo }} />
      <IfscSearchLink
        extraInfo={{ label: 'Search IFSC code', ...extraInfo }}
        label="Search ISFC code here"
        form={form}
        fromUserWorkflow={userDetailsWorkflow}
      />
      <View style={styles.note}>
        <Icon name="bulb" size={24} />
        <TextView color={Color.Text3} style={styles.text} type={TextType.Body3}>
          {isBeside ? BESIDE : NOTE}
        </TextView>
      </View>
      {isListMissing && user.error ? (
        <View style={styles.note}>
          <TextView color={Color.Error} style={styles.text} type={TextType.Body3}>
            We could not load the accounts that you have. Please try again.
          </TextView>
          <RetryButton label="Try again" onPress={() => void user.refetch().catch(console.debug)} />
        </View>
      ) : null}
      <SavingSheet open={saving.isSaving} trackingData={{ extraInfo }} />
    </FormPage>
  );
}
