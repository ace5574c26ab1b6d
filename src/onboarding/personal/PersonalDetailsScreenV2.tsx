import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useGetUserDetailsAndPanFetchLimitQuery } from '@/api/documents/kyc.generated';
import { useForm } from '@/app/forms/useForm';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { DETAILS_SAVED } from '@/app/user/useSaveUserDetails';
import { EVENT_BUTTON_CLICKED, EVENT_TEXT_CLICKED, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { recordEvent, recordPress, recordValidationErrorEvent } from '@/services/analytics';
import { getFormattedDate, getReadableDate } from '@/services/dates';
import { checkIfAlphaNumeric } from '@/services/validators';
import { Button, Header, Loader } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { DatePickerSheet } from '@/ui/widgets/DatePickerSheet';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { NeedHelp } from '@/ui/widgets/NeedHelp';
import { Page } from '@/ui/widgets/Page';
import { PressField } from '@/ui/widgets/PressField';
import { AttemptsNotice } from './AttemptsNotice';
import { leaveSavedDetails } from './detailsSaved';
import { PanErrorPage } from './PanErrorPage';
import { PanField } from './PanField';
import { birthDateProblem, panProblem } from './personalRules';
import { useAgencyFetch } from './useAgencyFetch';

const FIELD_NAMES = { pan: 'PAN', dateOfBirth: 'Date of Birth' };
const ON_ERROR_PAGE = 'PAN verification error';
/** The notice appears below this many attempts. */
const MANY_TRIES = 3;

/** The date picker opens here, so that the user need not scroll through decades. */
const USUAL_BIRTH_DATE = '1995-01-01';

const styles = StyleSheet.create({
  form: { padding: DIMENS.padding, gap: DIMENS.fieldMargin },
  button: { margin: 0 },
});

const isHalfRight = (pan: string) => pan.length === 10 && checkIfAlphaNumeric(pan);

/** PAN and date of birth: enough if the KYC agency knows the rest. */
export default function PersonalDetailsScreenV2() {
  const navigation = useNavigation();
  const params = useParams<'PERSONAL_DETAILS_ROUTE_V2'>();
  const { data, loading, refetch } = useGetUserDetailsAndPanFetchLimitQuery({ fetchPolicy: 'network-only' });
  const { fetchDetails, isFetching } = useAgencyFetch();
  const [refusal, setRefusal] = useState<{ title: string; message: string }>();
  const [isDateSheetOpen, setDateSheetOpen] = useState(false);
  const [isNoticeClosed, setNoticeClosed] = useState(false);
  const isNoticeRecorded = useRef(false);

  const form = useForm({ pan: '', dateOfBirth: '' });
  const { pan, dateOfBirth } = form.values;
  const saved = data?.userDetails?.entity?.userPersonalDetails;
  /** The PANs that this form has shown as saved, or has sent. It may replace only these. */
  const knownPans = useRef(new Set<string>()).current;
  useEffect(() => {
    if (!saved) return;
    // A PAN saved on another device is newer than what is being typed here.
    if (saved.pan && !knownPans.has(saved.pan)) {
      knownPans.add(saved.pan);
      form.restart({ pan: saved.pan, dateOfBirth: saved.dateOfBirth || dateOfBirth });
    }
    form.fill({ pan: saved.pan, dateOfBirth: saved.dateOfBirth });
    form.showProblems(...(['pan', 'dateOfBirth'] as const).filter((field) => saved[field]));
  }, [saved]);
  const { fields, isValid } = form.check(
    { pan: (typed) => panProblem(typed, isHalfRight), dateOfBirth: birthDateProblem },
    (field, errorMessage) =>
      recordValidationErrorEvent({ extraInfo: { fieldName: FIELD_NAMES[field], fromServer: false, errorMessage } }),
  );

  const goBack = () => navigation.goBack();
  const askForName = () => {
    const { onInfoSaved, triggeredFrom, type } = params;
    navigation.replace(RouteNames.NON_KYC_USER_DETAILS_ROUTE, { onInfoSaved, triggeredFrom, redirectType: type });
  };
  const contact = (category: string) => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Contact Us', category } });
    navigation.navigate(RouteNames.EMAIL_US_ROUTE);
  };
  const goOn = async () => {
    recordPress({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Continue' } });
    const replaceablePans = new Set(knownPans);
    knownPans.add(pan);
    const outcome = await fetchDetails(pan, dateOfBirth, replaceablePans);
    if (outcome.is === 'offline') return;
    // A PAN can't be changed once it is saved, so a user who has left the screen is told, too.
    const text = 'message' in outcome ? outcome.message : DETAILS_SAVED;
    navigation.ifAway(() => toast.show({ text, duration: 5000 }));
    if (outcome.is === 'unknown') return setRefusal({ title: 'No answer yet', message: outcome.message });
    if (outcome.is === 'failed') {
      form.refuse(outcome.fields);
      return setRefusal({ title: 'Data mismatch', message: outcome.message });
    }
    navigation.whenFocused(() => {
      if (outcome.is === 'verified') leaveSavedDetails(navigation, params, data?.userDetails?.entity);
      else askForName();
    });
  };

  const header = <Header elevated={false} onBackPress={goBack} showBackbutton title="Personal details" />;
  if (isFetching || (loading && !data)) return <Loader header={header} />;
  const limit = data?.panFetchLimitForUser;
  if (!limit) return <GenericErrorPage onBackPressed={goBack} />;
  if (refusal) {
    return (
      <PanErrorPage
        {...refusal}
        onBackPress={goBack}
        onEmailUsClicked={() => contact(ON_ERROR_PAGE)}
        onTryAgainClick={() => {
          recordPress({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Try Again', category: ON_ERROR_PAGE } });
          refetch().catch(console.debug);
          setRefusal(undefined);
        }}
      />
    );
  }

  const triesLeft = limit.triesLeft ?? 0;
  const isOver = triesLeft <= 0;
  /** Whether the form shows the saved details. At first it is empty, until it is filled with them. */
  const isSaved = !pan || (pan === saved?.pan && dateOfBirth === saved.dateOfBirth);
  /** The last try has saved a PAN that the agency does not know. Only the details of the next screen are missing. */
  const lacksName = isOver && isSaved && Boolean(saved?.pan && saved.dateOfBirth && !saved.nationality);
  return (
    <Page>
      {header}
      <ScrollView contentContainerStyle={styles.form}>
        <PanField
          editable={!isOver}
          error={fields.pan.error}
          onLeft={fields.pan.onBlur}
          onTyped={fields.pan.onChangeText}
          value={pan}
        />
        <PressField
          error={fields.dateOfBirth.error}
          label="Date of Birth"
          onPress={() => setDateSheetOpen(true)}
          value={dateOfBirth ? getFormattedDate(`${dateOfBirth}T00:00`, true) : 'Choose your date of birth'}
        />
        {triesLeft < MANY_TRIES && !isNoticeClosed && !lacksName ? (
          <AttemptsNotice
            maxTries={limit.maxTries}
            onClose={() => setNoticeClosed(true)}
            onShown={(extraInfo) => {
              if (!isNoticeRecorded.current) recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo });
              isNoticeRecorded.current = true;
            }}
            triesLeft={triesLeft}
          />
        ) : null}
      </ScrollView>
      {isOver ? <NeedHelp onPress={() => contact('')} /> : null}
      {isOver && !lacksName ? null : (
        <FootBar>
          <Button
            disabled={!isValid}
            label="Continue"
            onPress={lacksName ? askForName : goOn}
            style={styles.button}
            trackCTAStatus
            trackPress={false}
          />
        </FootBar>
      )}
      <DatePickerSheet
        date={dateOfBirth}
        max={getReadableDate(Date.now())}
        onClose={() => setDateSheetOpen(false)}
        onConfirm={(chosen) => {
          if (chosen) form.set({ dateOfBirth: chosen });
          setDateSheetOpen(false);
        }}
        open={isDateSheetOpen}
        start={USUAL_BIRTH_DATE}
        text="Please choose your date of birth."
        title="Date of Birth"
        trackingData={{ extraInfo: { header: 'Date of Birth' } }}
      />
    </Page>
  );
}
