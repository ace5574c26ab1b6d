import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { AppModule } from '@/names/enums';
import { EVENT_UPLOAD_FILE } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { EventType } from '@/names/tracking';
import type { DownloadedFile } from '@/platform/downloadsFolder/types';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, Button, Card, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';

const MAX_SHOWN = 3;

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  belowHandle: { paddingTop: 0 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  text: { flex: 1 },
  button: { margin: 0 },
  centred: { alignItems: 'center', textAlign: 'center' },
});

export function recordUpload(action: string, details: Record<string, unknown> = {}): void {
  const extraInfo = { action, ...details, fileType: 'Form-16' };
  recordEvent({ eventName: EVENT_UPLOAD_FILE, extraInfo }, EventType.View, AppModule.Filing);
}

interface SheetProps {
  open: boolean;
  onClose: () => void;
}

export const PermissionSheet = ({ open, onClose, onGive }: SheetProps & { onGive: () => void }) => (
  <ConfirmSheet
    actions={[{ label: 'Give Permission', onPress: onGive }]}
    onClose={onClose}
    open={open}
    text="We need permission to upload your Form-16 and automatically add all your tax details"
    title="Storage access required"
  />
);

interface ProgressSheetProps {
  open: boolean;
  message: string;
  /** Called for the back button. A large document takes minutes, and the user need not wait. */
  onLeave: () => void;
}

/** Has no fixed height, so that a long file name is not cut off. */
export const ProgressSheet = ({ open, message, onLeave }: ProgressSheetProps) => (
  <BottomSheet closeOnPressMask={false} onClose={(reason) => reason === 'user' && onLeave()} open={open}>
    <BottomSheetLoader loadingType="loading" message={message} />
  </BottomSheet>
);

export const TooLargeSheet = ({ open, onClose }: SheetProps) => (
  <BottomSheet onClose={(reason) => reason === 'user' && onClose()} open={open}>
    <View style={[styles.sheet, styles.centred]}>
      <Icon name="warning" size={40} type="warning" />
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        File too large
      </TextView>
      <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
        The selected file is too large to be processed. Please upload a valid Form-16
      </TextView>
      <View style={{ alignSelf: 'stretch' }}>
        <Button label="Okay" onPress={onClose} style={styles.button} />
      </View>
    </View>
  </BottomSheet>
);

/** Why the document must be uploaded again, by outcome. */
const FAILED = {
  failed: 'The document has failed to upload. Please re-try',
  unsent: 'There is no connection, so the document was not uploaded. Please try again once it is back.',
  unanswered: 'We do not know whether the document has arrived. Please upload it again.',
};

export const hasFailedToUpload = (stage: string): stage is keyof typeof FAILED => Object.hasOwn(FAILED, stage);

interface FailedSheetProps {
  open: boolean;
  outcome: keyof typeof FAILED;
  onRetry: () => void;
  onLeave: () => void;
}

export const FailedSheet = ({ open, outcome, onRetry, onLeave }: FailedSheetProps) => (
  <ConfirmSheet
    actions={[
      { label: 'Cancel', onPress: onLeave },
      { label: 'Upload again', onPress: onRetry },
    ]}
    onClose={onLeave}
    open={open}
    text={FAILED[outcome]}
    title="Upload Again"
  />
);

interface FoundSheetProps extends SheetProps {
  /** The newest first. */
  files: readonly DownloadedFile[];
  onChoose: (file: DownloadedFile) => void;
  onOther: () => void;
}

/** Offers the files from the phone's downloads that may be a Form 16. */
export function FoundSheet({ open, onClose, files, onChoose, onOther }: FoundSheetProps) {
  useEffect(() => {
    if (open) recordUpload('ProbableForm16', { numberOfFiles: files.length });
  }, [open]);
  return (
    <BottomSheet closeOnDragDown onClose={(reason) => reason === 'user' && onClose()} open={open}>
      <View style={[styles.sheet, styles.belowHandle]}>
        <View>
          <TextView accessibilityRole="header" type={TextType.Headline4}>
            Select your Form 16
          </TextView>
          <TextView color={Color.Text2} type={TextType.Body}>
            We’ve scanned the documents in file manager and think one of the below may be your Form-16.
          </TextView>
        </View>
        {files.slice(0, MAX_SHOWN).map((file) => (
          <Card
            icon="document"
            key={file.uri}
            onPress={() => onChoose(file)}
            subTitle={`${Math.floor(file.size / 1000)} kB`}
            title={file.name}
            type="navigation"
          />
        ))}
        <View style={styles.foot}>
          <TextView style={styles.text} type={TextType.Body}>
            None Of the Above?
          </TextView>
          <Button
            block={false}
            label="Choose from folder"
            mode="outlined"
            onPress={onOther}
            rightIcon="arrow-forward"
            style={styles.button}
          />
        </View>
      </View>
    </BottomSheet>
  );
}
