import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import {
  GetAllBankAccountsAndPendingActionsDocument,
  GetAllBankAccountsDocument,
  useAddBankMutation,
} from '@/api/documents/banks.generated';
import { withReason } from '@/api/failure';
import { withNumber, withSubject } from '@/app/messages/withSubject';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import type { Outcome, PressOutcome } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { BankAccountAddedEvent } from '@/invest/payment/bankAccountAdded';
import { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { Button, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { type AccountRecord, accountKey } from '../form/accountRecord';
import { AccountBox, BankTroublePage, Or } from './AccountReview';
import { BankDetailsVerificationAnimation } from './BankDetailsVerificationAnimation';
import { recordCheckResult, recordCheckStart } from './checkReports';
import { useSecondaryPennyDrop } from './usePennyDrop';

export interface SecondaryBankDetailsVerificationParams {
  /** Checks the account at once. */
  doPennyDrop?: boolean;
  /** "payment" returns to the waiting payment with the new account; anything else to the list of accounts. */
  origin?: string;
  /** If false, a user who has invested can't edit the details. */
  showEditOption?: boolean;
  bankDetails?: AccountRecord & { bankLogoUrl?: string | null };
  userPersonalDetails?: { fullName?: string | null } | null;
  addBankType?: 'secondary';
  fromScreen?: string;
}

const styles = StyleSheet.create({
  loading: { marginTop: DIMENS.margin, textAlign: 'center' },
  button: { margin: 0 },
});

/** Adds the account once. After a lost response the list of accounts tells whether it was added. */
function useAddAccount(account: AccountRecord, onKnown: (outcome: Outcome<object>) => void) {
  const client = useApolloClient();
  const [addBank] = useAddBankMutation();
  return useSendOnce(() => ({
    // Named as for deleting it: the last decision counts, even if the server carries out an earlier one late.
    name: 'bank accounts',
    subject: accountKey(account),
    content: 'add',
    // The server adds the same account only once.
    isIdempotent: true,
    acceptsExisting: true,
    send: async () => (await addBank({ variables: { bankDetails: account } })).data?.addBank,
    async findResult() {
      const { data } = await client.query({ query: GetAllBankAccountsDocument, fetchPolicy: 'network-only' });
      return data?.getAllBankAccounts?.some((one) => accountKey(one) === accountKey(account))
        ? { success: true }
        : undefined;
    },
    onKnown,
  }));
}

const NOT_CHECKED = "We were unable to verify your bank details. Don't worry, you can edit bank details and try again";
const NOT_ADDED = 'Your bank account is verified, but we could not add it. Please try again.';
const NOT_KNOWN = 'We are not sure yet whether your bank account was added. Please check again in a moment.';

function textOf(outcome: Outcome<object>): string {
  if (outcome.is === 'done') return 'Your bank account is added.';
  return outcome.is === 'unknown' ? NOT_KNOWN : outcome.text || NOT_ADDED;
}

/** Checks another account, and adds it once the bank has confirmed it. */
export default function SecondaryBankDetailsVerificationScreen() {
  const client = useApolloClient();
  const navigation = useNavigation();
  const params = useParams<'SECONDARY_BANK_DETAILS_VERIFICATION_ROUTE'>();
  const { doPennyDrop = false, origin = 'redemption', showEditOption = true, userPersonalDetails } = params;
  const { bankLogoUrl, ...account } = params.bankDetails ?? {};
  const isForPayment = origin === 'payment';

  const user = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const check = useSecondaryPennyDrop(doPennyDrop);
  const adding = useAddAccount(account, (known) => end(known));
  const [outcome, setOutcome] = useState<Outcome<object>>();
  const [isAnimationSeen, setAnimationSeen] = useState(false);
  const problem = outcome?.is === 'done' ? undefined : outcome;
  const { pennyDropProgress, bankAccountStatus: status } = check;
  const isActive = status === PENNYDROP_BANK_STATUS.ACCOUNT_ACTIVE;

  useEffect(() => {
    if (!doPennyDrop) return;
    recordCheckStart();
    void check.doSecondaryPennyDrop(account);
  }, []);
  useEffect(() => {
    if (status) recordCheckResult(status);
  }, [status]);

  const showAccounts = () => {
    // The list is refetched when the user returns to it.
    if (navigation.below() === RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE) navigation.goBack();
    else navigation.replace(RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE);
  };
  const end = (answer: PressOutcome<object>) => {
    if (answer.is === 'dropped') return;
    setOutcome(answer);
    const name = withNumber(account.nameOfBank, account.accountNo);
    const tell = () => toast.show({ text: withSubject(navigation, name, textOf(answer)), duration: 8000 });
    navigation.ifAway(() => {
      tell();
      client.refetchQueries({ include: [GetAllBankAccountsAndPendingActionsDocument] }).catch(console.debug);
    });
    if (answer.is !== 'done') return setAnimationSeen(true);
    // Says so now, since the list on the next screen may fail to load.
    if (!isForPayment) return navigation.isFocused() ? tell() : undefined;
    const { accountNo, ifscCode } = account;
    BankAccountAddedEvent.notifyChanged({ success: true, accountNo: accountNo ?? '', ifscCode: ifscCode ?? '' });
  };
  const add = async () => end(await adding.send());
  // Not after the animation: a user who leaves while it plays has asked for the account, too.
  useEffect(() => {
    if (isActive) void add();
  }, [isActive]);
  const isOver = outcome?.is === 'done' && isAnimationSeen;
  useEffect(() => {
    if (isOver) navigation.whenFocused(isForPayment ? navigation.goBack : showAccounts);
  }, [isOver]);

  const edit = () =>
    navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary', bankDetails: account, origin });
  // The check has replaced the form, so the back button returns to the form until the account is added.
  useBackButton(() => {
    if (pennyDropProgress) edit();
    return pennyDropProgress;
  });

  if (isAnimationSeen && (adding.isBusy || outcome?.is === 'done')) {
    return (
      <Loader>
        <TextView style={styles.loading} type={TextType.Headline4}>
          Adding your bank account
        </TextView>
      </Loader>
    );
  }
  if (pennyDropProgress || (isActive && !problem)) {
    return (
      <BankDetailsVerificationAnimation
        onSuccessAnimationFinish={() => setAnimationSeen(true)}
        progress={pennyDropProgress}
        success={isActive}
      />
    );
  }

  const mayEdit = showEditOption || (user.data && !user.data.userDetails?.entity?.hasUserInvested);
  const text = problem ? textOf(problem) : withReason(NOT_CHECKED, check.refusal?.reason);
  return (
    <BankTroublePage
      actions={
        <>
          {problem ? (
            <Button label="Try again" onPress={() => void add()} style={styles.button} />
          ) : mayEdit ? (
            <Button label="Edit bank details" leftIcon="edit-outline" onPress={edit} style={styles.button} />
          ) : null}
          {problem || mayEdit ? <Or /> : null}
        </>
      }
      bank={{ name: account.nameOfBank, logo: bankLogoUrl }}
      onClose={isForPayment ? navigation.goBack : showAccounts}
      text={text}
      title="Uh-oh! We‘ve found some issues"
    >
      <AccountBox
        account={{ ...account, fullName: userPersonalDetails?.fullName }}
        status={status}
        title="Here are your current bank account details"
      />
    </BankTroublePage>
  );
}
