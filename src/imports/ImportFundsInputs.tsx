import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useIsMounted } from '@/app/useIsMounted';
import { warnIfOtherPan } from '@/app/user/otherPan';
import { useSaveUserDetails } from '@/app/user/useSaveUserDetails';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordValidationErrorEvent } from '@/services/analytics';
import { Button, CheckBox, Header, Icon, TextView } from '@/ui/kit';
import { PanCardInput } from '@/ui/kit/PanCardInput';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { WaitingOverlay } from '@/ui/widgets/LoadingIndicator';
import { Page } from '@/ui/widgets/Page';
import { EmailInput } from './EmailInput';
import { EmailUs } from './EmailUs';
import { importEmailProblem, importPanProblem, panNote } from './importInputs';
import { useImportMethods } from './useImportMethods';

export interface ImportFundsParams {
  /** "UPLOAD", "FORWARD_EMAIL" or "AUTO". */
  mode: string;
}

const TITLES: Record<string, string> = {
  UPLOAD: 'Easy import: Upload statement',
  FORWARD_EMAIL: 'Easy import: Forward statement',
  AUTO: 'Easy import: Auto tracking',
};

const SAFE = 'All your financial data is 100% safe and secure with us.';
const MAILBOX_SAFE = 'Easy Import is completely safe.\nIt only imports CAS statement under Google’s permissions';

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.fieldMargin },
  mailbox: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  safe: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  text: { flex: 1 },
  button: { margin: 0 },
  tick: { marginBottom: DIMENS.marginMedium },
});

const Introduction = ({ isMailbox }: { isMailbox: boolean }) =>
  isMailbox ? (
    <View style={styles.mailbox}>
      <Icon name="gmail" size={48} />
      <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
        Connect with gmail to automatically track all your external investments
      </TextView>
    </View>
  ) : (
    <View>
      <TextView accessibilityRole="header" type={TextType.Headline3}>
        {'Provide your email ID & PAN '}
      </TextView>
      <TextView color={Color.Text2} type={TextType.Body}>
        {'Provide your email ID & PAN linked to your external investments.'}
      </TextView>
    </View>
  );

function SafetyBox({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.safe, { backgroundColor: theme[Color.SuccessBG] }]}>
      <Icon name="badge-safety" type="success" />
      <TextView color={Color.Text2} style={styles.text} type={TextType.Tag}>
        {text}
      </TextView>
    </View>
  );
}

const recordPanSaving = (eventName: string, status: string) =>
  recordEvent({ eventName, extraInfo: { api: 'Update PAN', status } });

/** Asks for the details that an import needs, then starts it. */
export default function ImportFundsInputs() {
  const navigation = useNavigation();
  const { mode } = useParams<'IMPORT_FUNDS_INPUTS_SCREEN'>();
  const isMailbox = mode === 'AUTO';
  const user = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const savedDetails = user.data?.userDetails?.entity?.userPersonalDetails;
  const [isTracked, setTracked] = useState(true);
  const { save, isSaving } = useSaveUserDetails('Something went wrong. Please try again');
  const methods = useImportMethods(mode);
  const isRunning = useRef(false);
  const isMounted = useIsMounted();

  const form = useForm({ email: '', pan: '' });
  useEffect(() => {
    if (savedDetails) form.fill({ email: savedDetails.email, pan: savedDetails.pan });
  }, [savedDetails]);
  const { fields, isValid } = form.check(
    {
      email: (email) => !isMailbox && importEmailProblem(email),
      pan: (pan) => !savedDetails?.pan && importPanProblem(pan),
    },
    (label) => recordValidationErrorEvent({ extraInfo: { label, message: `Invalid ${label}` } }),
  );
  const details = { email: form.values.email, pan: savedDetails?.pan || form.values.pan };

  /** Stores the PAN in the user's record before the import starts. It can't be changed later. */
  const savePan = async () => {
    const userDetail = { userPersonalDetails: { pan: details.pan } };
    const changes = { userDetail, validationGroup: 'PRE_PAYMENT_CHECKS' };
    const outcome = await save((now) => (warnIfOtherPan(now, details.pan) ? null : changes), ['pan']);
    if (outcome.is === 'failed') recordPanSaving(EVENT_API_ERROR, 'Failed');
    else recordPanSaving(EVENT_API_RESPONSE, 'Success');
    if (outcome.is === 'refused') form.refuse({ pan: outcome.messages.pan });
    return outcome.is === 'saved';
  };
  const submit = async () => {
    if (isRunning.current) return;
    if (!isValid) return form.showProblems('pan');
    isRunning.current = true;
    try {
      if (!savedDetails?.pan && !(await savePan())) return;
      // If the user went back while the PAN was being saved, the import doesn't start.
      if (!isMounted.current) return;
      if (mode === IMPORT_FUND_MODES.UPLOAD) methods.openUpload(details);
      else if (mode === IMPORT_FUND_MODES.FORWARD_EMAIL) await methods.forward(details);
      else if (isMailbox) await methods.connectMailbox(details.pan, isTracked);
    } finally {
      isRunning.current = false;
    }
  };

  return (
    <Page>
      <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title={TITLES[mode]} />
      <ScrollView contentContainerStyle={styles.page}>
        <Introduction isMailbox={isMailbox} />
        {isMailbox ? null : (
          <EmailInput
            error={fields.email.error}
            onFilled={fields.email.onChangeText}
            onValidate={fields.email.onBlur}
            value={fields.email.value}
          />
        )}
        <PanCardInput
          editable={!savedDetails?.pan}
          error={fields.pan.error}
          note={panNote(Boolean(savedDetails?.pan), mode)}
          onFilled={fields.pan.onChangeText}
          onValidate={(pan) => {
            form.set({ pan });
            fields.pan.onBlur();
          }}
          value={savedDetails?.pan ?? fields.pan.value}
        />
        <SafetyBox text={isMailbox ? MAILBOX_SAFE : SAFE} />
      </ScrollView>
      <FootBar>
        {isMailbox ? (
          <>
            <CheckBox
              label="Allow auto-update of portfolio every month"
              onValueChange={setTracked}
              style={styles.tick}
              value={isTracked}
            />
            <Button
              label="Connect with Google"
              leftIcon="google"
              mode="outlined"
              onPress={submit}
              style={styles.button}
              trackPress={false}
            />
          </>
        ) : (
          <>
            <Button disabled={!isValid} label="Submit" onPress={submit} style={styles.button} trackCTAStatus />
            <EmailUs />
          </>
        )}
      </FootBar>
      {isSaving || methods.isSending ? <WaitingOverlay onLeave={navigation.goBack} /> : null}
    </Page>
  );
}
