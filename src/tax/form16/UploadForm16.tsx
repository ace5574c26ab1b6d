import { useRef } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Canvases } from '@/names/canvases';
import { AppModule } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { recordScreen } from '@/services/analytics';
import { Button, Header } from '@/ui/kit';
import type { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { ContainerWrapper } from '@/ui/widgets/ContainerWrapper';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { Form16Failure } from './Form16Failure';
import { Form16Results, NextDocuments } from './Form16Results';
import { hasFailed } from './form16Answer';
import { PasswordSheet } from './PasswordSheet';
import { UploadCard } from './UploadCard';
import {
  FailedSheet,
  FoundSheet,
  hasFailedToUpload,
  PermissionSheet,
  ProgressSheet,
  TooLargeSheet,
} from './UploadSheets';
import { type Form16Upload, useForm16Upload } from './useForm16Upload';

const record = (screen: string, previous: string, label?: string) =>
  recordScreen(screen, previous, AppModule.Filing, label);

/** The results of the uploaded documents, and the button that opens the return. */
function Results({ upload }: { upload: Form16Upload }) {
  const navigation = useNavigation();
  const openReturn = (initialRoute: (typeof Canvases)[keyof typeof Canvases], label?: string) => {
    record(initialRoute, 'FORM16_RESULTS_SCREEN', label);
    navigation.push(RouteNames.FILING_ROUTE, { initialRoute });
  };
  const startOver = (label: string) => {
    record('UPLOAD_FORM16_CTA_SCREEN', 'FORM16_RESULTS_SCREEN', label);
    upload.startOver();
  };
  const page = useRef<ScrollView>(null);
  const last = upload.documents.at(-1);
  if (!last) return null;
  if (hasFailed(last.result)) {
    return (
      <ContainerWrapper ref={page}>
        <Form16Results documents={upload.documents.slice(0, -1)} />
        <Form16Failure
          onPosition={(y) => page.current?.scrollTo({ y, animated: false })}
          onManualEntry={() => openReturn(Canvases.personalInfoDashboard)}
          onStartOver={startOver}
          onVerifyPan={(label) => openReturn(Canvases.permanent, label)}
          result={last.result}
        />
      </ContainerWrapper>
    );
  }
  return (
    <>
      <ContainerWrapper>
        <Form16Results documents={upload.documents} />
        <NextDocuments onStartOver={startOver} result={last.result} />
      </ContainerWrapper>
      <FootBar>
        <Button
          label="View My ITR Form"
          onPress={() => openReturn(Canvases.personalInfoDashboard, 'ViewMyITRForm')}
          style={{ margin: 0 }}
        />
      </FootBar>
    </>
  );
}

/** Reads the salary from the employer's certificate (Form 16), so that the user need not type it. */
export default function UploadForm16() {
  const navigation = useNavigation();
  const upload = useForm16Upload();
  const { stage, file, password } = upload;
  const isTestingPassword = stage === 'checking' && password !== '';
  const leave = navigation.goBack;
  return (
    <Page>
      <Header elevated={false} onBackPress={leave} showBackbutton title="Upload tax documents" />
      {stage === 'answer' ? (
        <Results upload={upload} />
      ) : (
        <View style={{ padding: DIMENS.padding }}>
          <UploadCard
            onPress={() => {
              record('FILE_PICKER_SCREEN', 'UPLOAD_FORM16_CTA_SCREEN', 'UploadForm16');
              void upload.pick();
            }}
            subTitle="Only PDF format is supported, You can also upload Form 26AS"
            title="Upload Form 16"
          />
        </View>
      )}
      <PermissionSheet
        onClose={upload.showStart}
        onGive={() => {
          record('STORAGE_PERMISSION_SCREEN', 'STORAGE_PERMISSION_NOTICE_SCREEN', 'GivePermission');
          void upload.givePermission();
        }}
        open={stage === 'permission'}
      />
      <FoundSheet
        files={upload.found}
        onClose={upload.showStart}
        onOther={() => {
          record('FILE_PICKER_SCREEN', 'PROBABLE_FORM16_SCREEN', 'ChooseFromFolder');
          void upload.pick();
        }}
        onChoose={upload.chooseFound}
        open={stage === 'found'}
      />
      <TooLargeSheet onClose={upload.tryAgain} open={stage === 'tooLarge'} />
      <PasswordSheet
        isRefused={upload.isRefused}
        isTesting={isTestingPassword}
        onChange={upload.changePassword}
        onConfirm={upload.confirmPassword}
        onLeave={leave}
        open={stage === 'password' || isTestingPassword}
        password={password}
      />
      <ProgressSheet
        message={`${stage === 'reading' ? 'Reading' : 'Checking'} ${file?.fileName ?? ''}`}
        onLeave={leave}
        open={stage === 'reading' || (stage === 'checking' && !isTestingPassword)}
      />
      <FailedSheet
        onLeave={() => {
          record('FilingEntryScreen', 'ERROR_MESSAGE_SCREEN', 'ErrorCancel');
          leave();
        }}
        onRetry={() => {
          record('PROBABLE_FORM16_SCREEN', 'ERROR_MESSAGE_SCREEN', 'ErrorUploadAgain');
          upload.tryAgain();
        }}
        open={hasFailedToUpload(stage)}
        outcome={hasFailedToUpload(stage) ? stage : 'failed'}
      />
    </Page>
  );
}
