import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import type { PickedFile } from '@/platform/pickers/types';
import { Button, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { ImageView } from '@/ui/widgets/ImageView';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { BankTroublePage } from '../check/AccountReview';
import { isFirstSteps } from '../check/BankVerificationUtils';
import { leaveCorrection } from './leaveCorrection';
import { MediaOptionsModal } from './MediaOptionsModal';
import { isPdf, type ProofKeeper, useBankProof } from './useBankProof';
import { type CorrectedAccount, type CorrectionFlow, useProofUpload } from './useProofUpload';

export interface BankDetailsDocumentsParams {
  mode?: 'rectify-details' | 'details-mismatch';
  bankLogoUrl?: string;
  bankName?: string;
  /** The number of the account in question. */
  replaces?: string;
  /** The flow that continues after the upload. */
  origin?: string;
  /** A link has opened this screen, above screens that have nothing to do with it. */
  isLinked?: boolean;
  /** The nominee is missing, and is the next step of a first purchase. */
  nomineePending?: boolean;
  flowType?: CorrectionFlow;
  /** In the flow "manual": the corrected account that the proof is for. */
  bankRectificationData?: CorrectedAccount;
  /** Keeps the file in the form that has opened this screen. */
  proofKeeper?: ProofKeeper;
}

const PREVIEW = 150;

const styles = StyleSheet.create({
  empty: {
    height: 220,
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.margin,
    padding: DIMENS.padding,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: DIMENS.radius26,
  },
  centred: { textAlign: 'center' },
  file: { alignItems: 'center', gap: DIMENS.marginMedium },
  preview: {
    width: PREVIEW,
    height: PREVIEW,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: DIMENS.radius16,
  },
  photo: { width: PREVIEW - 4, height: PREVIEW - 4, borderRadius: DIMENS.radius14 },
  remove: { position: 'absolute', top: -12, right: -12, borderRadius: 12 },
  button: { margin: 0 },
});

function Proof({ file, onRemove }: { file: PickedFile; onRemove: () => void }) {
  const theme = useTheme();
  return (
    <View style={styles.file}>
      <View style={[styles.preview, { borderColor: theme[Color.Border1] }]}>
        {isPdf(file) ? (
          <Icon name="icon-pdf" size={62} />
        ) : (
          <ImageView
            accessibilityLabel="Chosen photo"
            resizeMode="cover"
            source={{ uri: file.uri }}
            style={styles.photo}
          />
        )}
        <Touchable
          accessibilityLabel="Remove"
          hitSlop={12}
          onPress={onRemove}
          style={[styles.remove, { backgroundColor: theme[Color.BG] }]}
          trackingData={{
            eventName: EVENT_ICON_CLICKED,
            extraInfo: { label: 'Cross', header: 'Upload bank document' },
          }}
        >
          <Icon name="close-rounded" size={24} />
        </Touchable>
      </View>
      <TextView style={styles.centred} type={TextType.Body}>
        {file.fileName}
      </TextView>
    </View>
  );
}

/** Uploads a proof of the bank account, which the operations team checks. */
export default function BankDetailsDocumentsScreen() {
  const navigation = useNavigation();
  const theme = useTheme();
  const params = useParams<'BANK_DETAILS_DOCUMENTS_ROUTE'>();
  const { mode = 'rectify-details', origin = 'redemption', nomineePending = false, flowType = 'forced' } = params;
  const { proof, pick, remove } = useBankProof(params.proofKeeper);
  const { stage, isDone, trouble, dropTrouble, upload } = useProofUpload(
    flowType,
    params.replaces,
    params.bankRectificationData,
  );
  const [isChoosing, setChoosing] = useState(false);

  const goOn = () => {
    if (nomineePending && isFirstSteps(origin)) navigation.replace(RouteNames.NOMINEE_DETAILS_ROUTE, { origin });
    else leaveCorrection(navigation, origin, params.isLinked);
  };
  useBackButton(() => {
    if (isDone) goOn();
    else dropTrouble();
    return isDone || trouble !== undefined;
  });

  if (stage !== 'idle') return <OnItsWay checking="Checking your upload" sending="Uploading" stage={stage} />;
  if (trouble) return <GenericErrorPage {...trouble} onBackPressed={dropTrouble} />;
  if (isDone) {
    return (
      <ResultPage
        drawing="documents-received"
        is="done"
        promise="Our support team will contact you within the next 24 working hours with the required action"
        title="Thank you for sharing the documents"
        ways={[{ label: 'Done', onPress: goOn }]}
      />
    );
  }
  return (
    <BankTroublePage
      actions={
        <Button
          disabled={!proof?.uri}
          label="Upload"
          onPress={() => proof && void upload(proof)}
          style={styles.button}
          trackCTAStatus
          trackingData={{ extraInfo: { filetype: proof?.fileType } }}
        />
      }
      bank={{ name: params.bankName, logo: params.bankLogoUrl }}
      onClose={navigation.goBack}
      text="Please upload your bank statement or cancelled check so that we can investigate this further"
      title={mode === 'details-mismatch' ? 'Your bank couldn’t be verified' : 'Rectify bank account details'}
    >
      {proof ? (
        <Proof file={proof} onRemove={remove} />
      ) : (
        <Touchable
          onPress={() => setChoosing(true)}
          style={[styles.empty, { borderColor: theme[Color.Primary], backgroundColor: theme[Color.BG27] }]}
          trackingData={{
            eventName: EVENT_TEXT_CLICKED,
            extraInfo: { label: 'Upload cancelled cheque/ Passbook' },
          }}
        >
          <Icon name="upload-simple" size={32} type="active" />
          <TextView color={Color.Primary} style={styles.centred} type={TextType.Action}>
            Upload bank statement or cancelled check
          </TextView>
        </Touchable>
      )}
      <MediaOptionsModal
        isVisible={isChoosing}
        onDismiss={() => setChoosing(false)}
        onMediaOptionSelected={(option) => {
          // First the picker: a browser opens it only during the press, and may not report that it was closed.
          void pick(option);
          setChoosing(false);
        }}
      />
    </BankTroublePage>
  );
}
