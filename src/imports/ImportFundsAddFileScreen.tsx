import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUploadCasDocsMutation } from '@/api/documents/imports.generated';
import { withReason } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useIsMounted } from '@/app/useIsMounted';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { files } from '@/platform/files';
import type { PickedFile } from '@/platform/pickers/types';
import { recordEvent, recordValidationErrorEvent } from '@/services/analytics';
import { canOpenPdf } from '@/services/canOpenPdf';
import { fingerprint } from '@/services/fingerprint';
import { getRNFile } from '@/services/uploadFile';
import { Button, Header, TextView } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { WaitingOverlay } from '@/ui/widgets/LoadingIndicator';
import { MarkedLine } from '@/ui/widgets/MarkedLine';
import { Page } from '@/ui/widgets/Page';
import { DocumentPickerComponent } from './DocumentPickerComponent';
import { EmailUs } from './EmailUs';
import { SampleStatement } from './SampleStatement';
import { showImportStarted } from './showImportStarted';
import { IMPORT_UNKNOWN, useImportRequest } from './useImportRequest';
import { usePickedStatement } from './usePickedStatement';

export interface ImportFundsAddFileParams {
  email: string;
  pan: string;
}

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.largeMargin },
  panel: { gap: DIMENS.marginMedium },
  details: { paddingLeft: DIMENS.largeMargin },
  button: { margin: 0 },
});

const Conditions = () => (
  <View>
    <TextView type={TextType.Action}>Please Note:</TextView>
    <View role="list">
      <MarkedLine text="The file format should be .PDF" />
      <MarkedLine text="The file size should be within 2 MB" />
      <MarkedLine text="Ensure that the CAS statement follows:" />
    </View>
    <View role="list" style={styles.details}>
      <MarkedLine mark="a." text="Detailed statement" />
      <MarkedLine mark="b." text="Start date is set to 1 Jan, 1990" />
      <MarkedLine mark="c." text="Folio listing with zero balance folios" />
    </View>
  </View>
);

/** Uploads the registrar's statement, once it has opened on the phone with the given password. */
export default function ImportFundsAddFileScreen() {
  const navigation = useNavigation();
  const { email, pan } = useParams<'IMPORT_FUNDS_ADD_FILE_SCREEN'>();
  const statement = usePickedStatement();
  const [password, setPassword] = useState('');
  const [isPasswordFree, setPasswordFree] = useState(false);
  const [isRefused, setRefused] = useState(false);
  const [isSampleShown, setSampleShown] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const isMounted = useIsMounted();
  const { begin } = useImportRequest(IMPORT_FUND_MODES.UPLOAD);
  const [uploadCasDocs] = useUploadCasDocsMutation({ fetchPolicy: 'no-cache' });

  const errorToast = useErrorToast();
  const showError = (text: string) =>
    errorToast.show({ text: withSubject(navigation, email, text), position: 'bottom', duration: 4000 });
  const showFailure = (error: string, reason?: string) => {
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo: { api: 'Upload CAS Docs', error } });
    showError(withReason('Failed to upload. Please try again', reason));
  };

  const changePassword = (next: string, free: boolean) => {
    setPassword(next);
    setPasswordFree(free);
    setRefused(false);
  };

  const send = async (file: PickedFile) => {
    if ((await canOpenPdf(file, password)) !== 'opens') {
      recordValidationErrorEvent({ extraInfo: { error: 'Invalid PDF password' } });
      return setRefused(true);
    }
    // Nothing was sent yet: if the user has left the screen, the upload is cancelled.
    if (!isMounted.current) return;
    const content = { email, pan, statement: fingerprint(await files.read(file.uri)) };
    const part = getRNFile({ ...file, fileType: 'application/pdf' }, 'casStatement');
    const variables = { email, pan, casDocs: { password: password || undefined, file: part } };
    const outcome = await begin(content, async () => Boolean((await uploadCasDocs({ variables })).data));
    if (outcome.is === 'begun') {
      errorToast.dismiss();
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api: 'Upload CAS Docs', status: 'Success' } });
      navigation.ifAway(() => showImportStarted(email));
      navigation.whenFocused(() =>
        navigation.replace(RouteNames.IMPORT_FUNDS_PROCESSING, { mode: IMPORT_FUND_MODES.UPLOAD, email }),
      );
    } else if (outcome.is === 'unknown') showError(IMPORT_UNKNOWN);
    else if (outcome.is === 'failed') showFailure(outcome.text, outcome.reason);
    else if (outcome.is === 'declined') showFailure(outcome.is);
  };
  const upload = async () => {
    if (!statement.file || isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    // Reading the file fails if it was deleted after it was picked.
    await send(statement.file).catch((error) => showFailure(String(error)));
    isRunning.current = false;
    setBusy(false);
  };

  return (
    <Page>
      <ScrollView>
        <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Upload statement" />
        <View style={styles.page}>
          <View style={styles.panel}>
            <View>
              <TextView accessibilityRole="header" type={TextType.Headline4}>
                Add File to Upload
              </TextView>
              <TextView color={Color.Text2} type={TextType.Body}>
                Upload the latest consolidated statement received from CAMS. This will be PDF.
              </TextView>
              <Button
                block={false}
                label="View Sample File"
                mode="text"
                onPress={() => setSampleShown(true)}
                small
                style={buttonStyles.link}
              />
            </View>
            <DocumentPickerComponent
              file={statement.picked}
              fileError={statement.error}
              isPasswordFree={isPasswordFree}
              onPasswordFreeChange={(free) => changePassword(free ? '' : password, free)}
              onPasswordChange={(text) => changePassword(text, false)}
              onPick={statement.pick}
              onRemove={() => {
                statement.remove();
                setRefused(false);
              }}
              password={password}
              passwordError={isRefused ? 'The password you provided is incorrect' : undefined}
            />
          </View>
          <Conditions />
        </View>
      </ScrollView>
      <FootBar>
        <Button
          disabled={!statement.file || isBusy}
          label="Upload"
          onPress={upload}
          style={styles.button}
          trackCTAStatus
        />
        <EmailUs />
      </FootBar>
      {isSampleShown ? <SampleStatement onClose={() => setSampleShown(false)} /> : null}
      {isBusy ? <WaitingOverlay onLeave={navigation.goBack} /> : null}
    </Page>
  );
}
