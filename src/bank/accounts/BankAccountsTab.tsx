import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useGetAllBankAccountsAndPendingActionsQuery } from '@/api/documents/banks.generated';
import { withReason } from '@/api/failure';
import { withNumber, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useConfirmSheet } from '@/app/useConfirmSheet';
import { hasPending, isPennyDropPending } from '@/app/user/accountDetails';
import { Color } from '@/names/colors';
import { MOST_ACCOUNTS, TOO_MANY_ACCOUNTS } from '@/names/constants';
import { EVENT_TEXT_CLICKED, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { PendingActions } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { distinctDigits } from '@/services/accountDigits';
import { recordEvent } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { QueryView } from '@/ui/widgets/QueryView';
import { inOrder, type ListedAccount } from './accountStatus';
import { accountName, BankItem, reportedAccount } from './BankItem';
import { type AccountChange, useAccountChange } from './useAccountChange';

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: DIMENS.padding, gap: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  add: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin, minHeight: 32 },
});

const SHEETS = {
  primary: {
    title: 'Are you sure you want to change your primary bank account?',
    text: 'Your investments in new SIPs and new funds will be linked to primary bank account',
    no: 'No, thanks',
    noReported: 'No thanks',
    yes: 'Make Primary',
    done: 'Primary bank account modified',
    failed: 'Could not modify Primary bank account',
  },
  delete: {
    title: 'Delete Bank Account?',
    text: 'Are you sure you want to delete the bank account',
    no: 'No',
    noReported: 'No',
    yes: 'Yes',
    done: 'Bank account deleted',
    failed: 'Could not delete the bank account. Please try again later.',
  },
};

const ADD = 'Add Bank';
const adding = { eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Add bank' } };

const NOT_KNOWN = 'We could not find out whether this was done. Please look at your accounts again in a moment.';

/** The tab with the bank accounts, which pay for investments and receive redemptions. */
export function BankAccountsTab() {
  const navigation = useNavigation();
  const theme = useTheme();
  const banks = useGetAllBankAccountsAndPendingActionsQuery({ fetchPolicy: 'network-only' });
  const user = useGetUserDetailsQuery({ fetchPolicy: 'network-only' });
  const readAll = () => Promise.all([banks.refetch(), user.refetch()]);
  const { send, running } = useAccountChange(banks.refetch);
  const changing = running?.[1].id;
  const [chosen, setChosen] = useState<ListedAccount>();
  const [change, setChange] = useState<AccountChange>('primary');
  const words = SHEETS[change];
  /** The chosen account may be deleted, or become the primary one, while the question is open. */
  const listed = banks.data?.getAllBankAccounts ?? [];
  const isChangeable = listed.some(({ id, primary }) => id === chosen?.id && !primary);
  const [isAsked, setAsked] = useConfirmSheet(isChangeable);

  const tell = (message: string, duration: number, hasFailed = false) => {
    const name = chosen && withNumber(chosen.nameOfBank, chosen.accountNo, distinctDigits(chosen, listed, 4));
    const text = withSubject(navigation, name, message);
    toast.show({ text, duration, backgroundColor: theme[hasFailed ? Color.Error : Color.ConrastBG] });
    const account = chosen ? reportedAccount(chosen) : { analyticsBankDetails: { type: 'mutualFund' } };
    recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { label: 'Pop up', ...account, message } });
  };
  const ask = (next: AccountChange) => (account: ListedAccount) => {
    setChosen(account);
    setChange(next);
    setAsked(true);
  };
  const close = () => setAsked(false);

  const confirm = async () => {
    close();
    if (!chosen) return;
    const outcome = await send(change, chosen);
    if (needsNoMessage(outcome)) return;
    if (outcome.is === 'done') tell(words.done, change === 'delete' ? 3000 : 5000);
    else if (outcome.is === 'unknown') tell(NOT_KNOWN, 5000, true);
    // The reason lists what still uses the account, which takes a while to read.
    else tell(withReason(words.failed, outcome.text), change === 'delete' ? 8000 : 5000, true);
  };

  const addBankHandler = () => {
    if (listed.length >= MOST_ACCOUNTS) return tell(TOO_MANY_ACCOUNTS, 3000);
    navigation.push(RouteNames.BANK_DETAILS_ROUTE, { addBankType: 'secondary' });
  };

  /** Opens the check of the primary account. It starts at once if it is missing and the user can't edit the account. */
  const bankVerificationHandler = ({ primary }: ListedAccount) => {
    const actions = { pendingActions: banks.data?.pendingActions };
    if (!primary || !isPennyDropPending(actions)) return;
    const hasInvested = banks.data?.userDetails?.entity?.hasUserInvested === true;
    const asked = { mode: 'rectify-details', origin: 'onboarding' } as const;
    const doPennyDrop = hasInvested && hasPending(actions, PendingActions.PENNY_DROP_NOT_DONE);
    const params = doPennyDrop ? { ...asked, doPennyDrop } : { ...asked, doPennyDrop, showEditOption: !hasInvested };
    navigation.navigate(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, params);
  };

  const header = { header: change };
  return (
    <>
      <QueryView failure="page" onRetry={() => void readAll().catch(console.debug)} query={banks}>
        {({ getAllBankAccounts, pendingActions, userDetails }) => (
          <ScrollView contentContainerStyle={styles.page}>
            {getAllBankAccounts?.length ? (
              <View style={styles.head}>
                <TextView color={Color.Text2} type={TextType.Action}>
                  Mutual Funds
                </TextView>
                <Touchable hitSlop={8} onPress={addBankHandler} style={styles.add} trackingData={adding}>
                  <Icon name="plus-circle" size={14} type="active" />
                  <TextView color={Color.Primary} type={TextType.Action}>
                    {ADD}
                  </TextView>
                </Touchable>
              </View>
            ) : (
              <EmptyState
                action={{ label: ADD, onPress: addBankHandler, trackingData: adding }}
                drawing="no-account"
                text="Add the account that pays for your funds and gets what you redeem."
                title="No bank account yet"
              />
            )}
            {inOrder(getAllBankAccounts ?? []).map((account) => (
              <BankItem
                bankDetails={account}
                hasUserInvested={userDetails?.entity?.hasUserInvested}
                isChanging={changing === account.id}
                isHeld={changing !== undefined}
                key={account.id}
                listed={listed}
                onVerifyNow={bankVerificationHandler}
                openDeleteBottomSheet={ask('delete')}
                openPrimaryBottomSheet={ask('primary')}
                pendingActions={pendingActions}
                userDetails={user.data?.userDetails}
              />
            ))}
          </ScrollView>
        )}
      </QueryView>
      <ConfirmSheet
        actions={[
          { label: words.no, onPress: close, trackingData: { extraInfo: { label: words.noReported, ...header } } },
          { label: words.yes, onPress: () => void confirm(), trackingData: { extraInfo: header } },
        ]}
        onClose={close}
        open={isAsked}
        text={words.text}
        title={words.title}
        trackingData={{ extraInfo: { label: change } }}
      >
        {chosen && <TextView type={TextType.Body}>{accountName(chosen, listed)}</TextView>}
      </ConfirmSheet>
    </>
  );
}
