import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { usePollWhile } from '@/api/onReturn';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { BANK_REVIEW } from '@/app/user/accountDetails';
import { Color } from '@/names/colors';
import { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { STATUS_VALID_MS } from '@/platform/toast/types';
import { Button, Loader, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { QueryView } from '@/ui/widgets/QueryView';
import { AccountBox, BankTroublePage, NotLoaded, Or } from './AccountReview';
import { BankDetailsVerificationAnimation } from './BankDetailsVerificationAnimation';
import { isFirstSteps, isUnanswered } from './BankVerificationUtils';
import { isNomineePending, usePrimaryCheck } from './usePrimaryCheck';

const PAUSED =
  'Our bank verification system has found issues. We are pausing the order. Your order couldn’t be processed. Don’t worry! Your money is safe.';
const WORDS = {
  'rectify-details': {
    loading: 'Fetching your bank details',
    title: 'Rectify bank account details',
    text: 'Please check your current bank account details and submit the corrections',
    unanswered:
      'Your bank has not answered yet. It may still do so: come back in a few minutes, or check the details below.',
    box: 'Here are your current bank account details',
  },
  'details-mismatch': {
    loading: 'Double checking your bank details submitted with us',
    title: 'Uh-oh! We‘ve found some issues',
    text: PAUSED,
    unanswered: PAUSED,
    box: 'Please check your bank account details',
  },
};
/** For a user who has sent documents and has nothing to correct. */
const REVIEWED = {
  ...WORDS['rectify-details'],
  title: 'Bank details under review',
  text: BANK_REVIEW.text,
  unanswered: BANK_REVIEW.text,
};
const PAUSE_MS = 3000;

const styles = StyleSheet.create({
  loading: { marginTop: DIMENS.margin, textAlign: 'center' },
  button: { margin: 0 },
});

/** Delays the message of a mismatch, so that the user sees that the details are being checked. */
function usePause(isWanted: boolean): boolean {
  const [isPaused, setPaused] = useState(isWanted);
  useEffect(() => {
    if (!isPaused) return undefined;
    const timer = setTimeout(() => setPaused(false), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [isPaused]);
  return isPaused;
}

/** Checks whether the primary account belongs to the user. If not, it shows the account and how to correct it. */
export default function BankDetailsVerificationScreen() {
  const navigation = useNavigation();
  const theme = useTheme();
  const params = useParams<'BANK_DETAILS_VERIFICATION_ROUTE'>();
  const { doPennyDrop = false, fromScreen, mode = 'rectify-details', origin = 'redemption' } = params;
  const words = WORDS[mode] ?? WORDS['rectify-details'];
  const isLinked = fromScreen === 'main-deeplink';
  const { summary, details, progress, status, isReviewed, onSuccessSeen } = usePrimaryCheck(params);
  usePollWhile(isReviewed);
  const { userPersonalDetails: person, userBankDetails: bank } = summary.data?.userDetails?.entity ?? {};
  const isActive = status === PENNYDROP_BANK_STATUS.ACCOUNT_ACTIVE;
  const isPaused = usePause(!doPennyDrop && mode === 'details-mismatch');

  if ((progress && !isPaused) || isActive) {
    return (
      <BankDetailsVerificationAnimation
        onSuccessAnimationFinish={onSuccessSeen}
        progress={progress}
        success={isActive}
      />
    );
  }
  // What to show depends on whether the account is verified by now.
  if (summary.loading || (details.loading && !details.data) || isPaused) {
    return (
      <Loader>
        <TextView style={styles.loading} type={TextType.Headline4}>
          {words.loading}
        </TextView>
      </Loader>
    );
  }

  const { title, text, unanswered, box } = isReviewed ? REVIEWED : words;
  const replaces = bank?.accountNo ?? undefined;
  /** While documents are under review nothing can be changed, and a toast says so. */
  const unlessReviewed = (go: () => void) => () => {
    if (!isReviewed) return go();
    toast.show({
      text: 'Document uploaded is already in progress. Our support team will update in 24 hours',
      duration: 3000,
      validFor: STATUS_VALID_MS,
      backgroundColor: theme[Color.ConrastBG],
      bottomOffset: 72,
    });
  };
  const changeDetails = unlessReviewed(() => {
    const correction = { mode: 'rectify', origin } as const;
    if (isLinked) navigation.replace(RouteNames.BANK_DETAILS_ROUTE, { ...correction, fromScreen });
    else if (isFirstSteps(origin)) navigation.replace(RouteNames.BANK_DETAILS_ROUTE, correction);
    else navigation.navigate(RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE, { mode, replaces });
  });
  const uploadDetails = unlessReviewed(() => {
    const shownBank = { bankLogoUrl: bank?.bankLogoUrl ?? undefined, bankName: bank?.nameOfBank ?? undefined };
    const asked = { ...shownBank, mode, origin, isLinked, replaces, nomineePending: isNomineePending(person) };
    if (isFirstSteps(origin)) navigation.replace(RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE, asked);
    else navigation.navigate(RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE, asked);
  });

  return (
    <BankTroublePage
      // After the first investment the account can be changed only with documents.
      actions={
        <QueryView
          failure={(retry) => <NotLoaded onRetry={retry} text="We could not load what you can do about it." />}
          query={details}
        >
          {({ userDetails }) => {
            const mayEdit = params.showEditOption || !userDetails?.entity?.hasUserInvested;
            return (
              <>
                {mayEdit ? (
                  <>
                    <Button
                      label="Change details"
                      leftIcon="edit-outline"
                      onPress={changeDetails}
                      style={styles.button}
                    />
                    <Or />
                  </>
                ) : null}
                <Button
                  label="Upload cancelled cheque / passbook"
                  leftIcon="upload-outline"
                  mode={mayEdit ? 'outlined' : 'contained'}
                  onPress={uploadDetails}
                  style={styles.button}
                />
              </>
            );
          }}
        </QueryView>
      }
      bank={{ name: bank?.nameOfBank, logo: bank?.bankLogoUrl }}
      onClose={navigation.goBack}
      text={isUnanswered(status ?? params.pennyDropResult?.bankAccountStatus) ? unanswered : text}
      title={title}
    >
      <AccountBox
        account={summary.data?.userDetails?.entity && { ...bank, ...person }}
        onRetry={() => void summary.refetch().catch(console.debug)}
        status={status}
        title={box}
      />
    </BankTroublePage>
  );
}
