import { CombinedGraphQLErrors } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { RectifyBankDetailsDocument } from '@/api/documents/banks.generated';
import type { BankDetailRectificationInput } from '@/api/schema.generated';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_API_RESPONSE, EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { BankDetailsRectifyMode } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordEvent, recordValidationErrorEvent } from '@/services/analytics';
import { checkIfAlphabetsAndNumbers, checkIfOnlyAlphabets } from '@/services/validators';
import { Button, Icon, Input, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OnItsWaySheet } from '@/ui/widgets/OnItsWay';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { AccountFields } from '../form/AccountFields';
import { bankWords } from '../form/accountRecord';
import { recordIfscLookup } from '../form/bankReports';
import { FormPage } from '../form/FormPage';
import { IfscSearchLink } from '../form/IfscSearchLink';
import { type AccountField, useAccountForm } from '../form/useAccountForm';
import { leaveCorrection } from './leaveCorrection';
import { useProofKeeper } from './useBankProof';
import { useCorrection } from './useCorrection';
import type { CorrectionFlow } from './useProofUpload';

export interface BankDetailsRectificationParams {
  /** The flow that continues afterwards. */
  origin?: string;
  /** "forced" sends the details at once, "manual" with a document on the next screen. */
  flowType?: CorrectionFlow;
  mode?: 'rectify-details' | 'details-mismatch';
  /** The number of the account in question. */
  replaces?: string;
}

const SENDING = 'Uploading details';
const NO_ACCOUNT = 'Enter a valid account number';
const TEXTS = { mismatch: 'Account numbers do not match', ifsc: 'Enter a valid IFSC', missing: NO_ACCOUNT };
const PLACEHOLDERS = {
  accountNo: 'Enter Bank account number',
  confirmation: 'Re-enter Bank account number',
  ifsc: 'IFSC code',
};
const FIELD_NAMES: Record<AccountField, string> = {
  name: 'Name as per bank account',
  accountNo: 'Bank account number',
  confirmation: 'Confirm account number',
  ifsc: 'IFSC Code',
};

const styles = StyleSheet.create({
  // Puts the title where other screens have it, next to a larger arrow.
  head: { flexDirection: 'row', alignItems: 'center', gap: 28, padding: DIMENS.padding },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  holder: { width: 40, height: 40, borderRadius: DIMENS.radius8, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
  button: { margin: 0 },
});

function ProcessingBanner() {
  const theme = useTheme();
  return (
    <View style={[styles.banner, { backgroundColor: theme[Color.SuccessBG] }]}>
      <View style={[styles.holder, { backgroundColor: theme[Color.SuccessSecondary] }]}>
        <Icon color={Color.Success} name="call-later" size={28} />
      </View>
      <TextView color={Color.Text2} style={styles.text} type={TextType.Body3}>
        {
          "Based on your document's receipt(s), processing it will take 10 working days with the associated fund houses."
        }
      </TextView>
    </View>
  );
}

/** Corrects the stored account of a user whose investments are linked to it. */
export default function BankDetailsRectificationScreen() {
  const navigation = useNavigation();
  const { origin = 'redemption', flowType = 'forced', replaces } = useParams<'BANK_DETAILS_RECTIFICATION_ROUTE'>();
  const isForced = flowType === 'forced';
  const client = useApolloClient();
  const { stage, isDone, trouble, dropTrouble, submit } = useCorrection({
    replaces,
    becomes: ({ accountNumber }) => accountNumber,
    content: (newData: BankDetailRectificationInput) => newData,
    async send(newData) {
      const { data } = await client.mutate({ mutation: RectifyBankDetailsDocument, variables: { newData } });
      const answer = data?.rectifyBankDetails;
      if (!answer) return null;
      // A message about the account number is an objection, whatever `success` says.
      if (answer.field === 'accountNumber' && answer.message)
        throw new CombinedGraphQLErrors({ errors: [{ message: answer.message, extensions: { answer } }] });
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api: 'Rectify bank details', status: 'success' } });
      return answer;
    },
  });
  const form = useAccountForm({
    nameProblem: (name) =>
      isForced && !(name.length >= 2 && checkIfOnlyAlphabets(name)) ? 'Enter a valid name' : undefined,
    accountProblem: (accountNo) => (accountNo && checkIfAlphabetsAndNumbers(accountNo) ? undefined : NO_ACCOUNT),
    texts: TEXTS,
    tellsEarly: true,
    onLookup: recordIfscLookup,
    onInvalid: (field, errorMessage, enteredText) =>
      recordValidationErrorEvent({ extraInfo: { fieldName: FIELD_NAMES[field], errorMessage, enteredText } }),
  });
  const { values, branch } = form;
  const keeperFor = useProofKeeper();

  const refuse = (field: unknown, text: string | undefined) => {
    if (field === 'accountNumber' && text) {
      form.refuse({ confirmation: text });
      recordValidationErrorEvent({ extraInfo: { field, errorMessage: text, fromServer: true } });
    } else {
      toast.show({ text: text || 'Something went wrong. Please try again later.', type: 'danger' });
    }
  };
  const send = async () => {
    const newData = {
      mode: BankDetailsRectifyMode.MANUAL,
      userNameAsPerBankAccount: values.name,
      accountNumber: values.confirmation,
      ifscCode: branch?.ifsc,
      bankName: branch?.bank,
      branchName: branch?.branch,
    };
    const refusal = await submit(newData);
    if (refusal) refuse(refusal.answer?.field, refusal.text);
  };
  const goOnWith = () => {
    if (Keyboard.isVisible()) Keyboard.dismiss();
    if (isForced) return void send();
    const bankRectificationData = {
      accountNumber: values.confirmation,
      ifscCode: branch?.ifsc,
      bankName: branch?.bank,
      branchName: branch?.branch,
      cityOfBank: branch?.city,
    };
    const bankName = branch && bankWords(branch.bank);
    const proofKeeper = keeperFor({ accountNo: values.confirmation, ifscCode: branch?.ifsc ?? '' });
    const asked = { origin, flowType, replaces, bankName, bankRectificationData, proofKeeper };
    navigation.push(RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE, asked);
  };

  const goOn = () => leaveCorrection(navigation, origin);
  useBackButton(() => {
    if (isDone) goOn();
    else dropTrouble();
    return isDone || trouble !== undefined;
  });

  if (trouble) return <GenericErrorPage {...trouble} onBackPressed={dropTrouble} />;
  if (isDone) {
    return (
      <ResultPage
        drawing="documents-received"
        is="done"
        promise="Our support team will contact you within the next 24 working hours with the required action"
        title="Thank you for the details"
        ways={[{ label: 'Done', onPress: goOn }]}
      />
    );
  }
  const head = (
    <View style={styles.head}>
      <Touchable
        accessibilityLabel="Close"
        hitSlop={12}
        onPress={navigation.goBack}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Cross' } }}
      >
        <Icon name="clear" size={20} type="highlight" />
      </Touchable>
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        Rectify bank details
      </TextView>
    </View>
  );
  const foot = (
    <FootBar>
      <Button
        disabled={!form.isValid || stage !== 'idle'}
        label="Submit"
        onPress={goOnWith}
        style={styles.button}
        trackCTAStatus
      />
    </FootBar>
  );
  return (
    <FormPage foot={foot} head={head}>
      {isForced ? (
        <Input
          {...form.fields.name}
          autoCapitalize="words"
          holds="name"
          label="Name as per bank account"
          placeholder="Enter name as on bank details"
          showPlaceholder
        />
      ) : (
        <ProcessingBanner />
      )}
      <AccountFields form={form} keyboardType="default" placeholders={PLACEHOLDERS} />
      <IfscSearchLink
        extraInfo={{ label: 'Search code' }}
        form={form}
        label="Search Code"
        question="Dont know IFSC Code?"
      />
      <OnItsWaySheet
        checking="Checking your details"
        sending={SENDING}
        stage={stage}
        trackingData={{ extraInfo: { label: SENDING } }}
      />
    </FormPage>
  );
}
