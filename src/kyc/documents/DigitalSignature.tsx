import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { forgetSteps } from '@/app/forms/useStepForm';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { Color } from '@/names/colors';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { capture, prepareCapture } from '@/platform/capture';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';
import { Button, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { SavingSheet } from '@/ui/widgets/SavingSheet';
import { UIutils } from '@/ui/widgets/UIutils';
import { SettledKyc, useSettledKyc } from './SettledKyc';
import { SignaturePad, type Strokes } from './SignaturePad';
import { hasProofRunOut } from './upload';
import { useDocumentUpload } from './useDocumentUpload';

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: DIMENS.margin },
  head: { minHeight: 62, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  consent: { flexDirection: 'row', gap: DIMENS.marginMedium, paddingVertical: DIMENS.margin },
  text: { flex: 1 },
  button: { margin: 0 },
});

const STEPS = [
  RouteNames.KYC_HOME_ROUTE,
  RouteNames.KYC_DOCUMENTS_ROUTE,
  RouteNames.KYC_DOCUMENTS_ROUTE_V2,
  RouteNames.KYC_PERSONAL_ROUTE,
  RouteNames.KYC_ADDRESS_ROUTE,
];

const NOT_SENT = 'Your documents did not reach us. Please try again.';
const UNKNOWN = 'We do not know yet whether your documents have reached us. Please try again in a moment.';
const RUN_OUT = 'Your address proof has expired meanwhile. Please go back and choose another one.';
const NO_PICTURE = 'We could not save your signature. Please sign again.';

/** The last step of the KYC: the signature. Submitting it sends all documents. */
export default function DigitalSignature() {
  const navigation = useNavigation();
  const theme = useTheme();
  const drawing = useRef<View>(null);
  const [strokes, setStrokes] = useState<Strokes>([]);
  const [isSigned, setSigned] = useState(false);
  const { isBusy, send } = useDocumentUpload();
  const kyc = useSettledKyc();
  const errorToast = useErrorToast();
  useEffect(prepareCapture, []);

  const fail = (text: string, message = text) => {
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo: { api: 'uploadKycDocs', message } });
    errorToast.show({ text, backgroundColor: theme[Color.Error] });
  };
  const submit = async () => {
    if (hasProofRunOut()) return fail(RUN_OUT);
    let picture: string;
    try {
      picture = await capture(drawing);
    } catch (error) {
      logError(error, { message: 'signature not captured' });
      return fail(NO_PICTURE);
    }
    const outcome = await send(picture);
    if (needsNoMessage(outcome)) return;
    errorToast.dismiss();
    if (outcome.is === 'unknown') return fail(UNKNOWN);
    // The KYC may have been completed another way meanwhile. `kyc.settled` then replaces this page.
    if (outcome.is === 'refused' && (await kyc.ask().catch(() => undefined))) return;
    if (outcome.is === 'refused') return fail(outcome.text ?? NOT_SENT);
    forgetSteps();
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api: 'uploadKycDocs', message: 'Success' } });
    navigation.ifAway(() => UIutils.showToast('Your KYC documents have reached us.', theme[Color.Success]));
    navigation.whenFocused(() => leaveFlow(navigation, STEPS, RouteNames.KYC_DONE_ROUTE));
  };
  const clear = () => {
    setStrokes([]);
    setSigned(false);
  };
  if (kyc.settled && !isBusy) return <SettledKyc is={kyc.settled} />;
  return (
    <Page>
      <View style={styles.page}>
        <View style={styles.head}>
          <TextView type={TextType.Headline4}>Sign below</TextView>
          {isSigned ? <Button block={false} label="CLEAR" mode="text" onPress={clear} style={styles.button} /> : null}
        </View>
        <SignaturePad
          drawing={drawing}
          onDraw={(next, isFinished) => {
            setStrokes(next);
            if (isFinished) setSigned(true);
          }}
          strokes={strokes}
        />
        <View style={styles.consent}>
          <Icon name="check-circle" size={24} type="success" />
          <TextView color={Color.Text2} style={styles.text} type={TextType.Body3}>
            I am authorising tallix to use this signature for mutual fund investments
          </TextView>
        </View>
      </View>
      <FootBar>
        <Button disabled={!isSigned || isBusy} label="SUBMIT" onPress={submit} style={styles.button} />
      </FootBar>
      <SavingSheet message="Uploading documents" open={isBusy} />
    </Page>
  );
}
