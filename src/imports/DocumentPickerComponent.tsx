import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { PickedFile } from '@/platform/pickers/types';
import { Button, Card, CheckBox, Icon, Input, TextView, Touchable } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface DocumentPickerProps {
  file?: PickedFile;
  fileError?: string;
  onPick: () => void;
  onRemove: () => void;
  password: string;
  passwordError?: string;
  onPasswordChange: (password: string) => void;
  isPasswordFree: boolean;
  onPasswordFreeChange: (isPasswordFree: boolean) => void;
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: DIMENS.mediumMargin },
  button: { margin: 0 },
  filled: { gap: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  file: { flex: 1, gap: DIMENS.smallMargin },
  line: { height: 2, borderRadius: 1 },
  trash: {
    width: DIMENS.actionableHeight,
    height: DIMENS.actionableHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

const NoFile = ({ fileError, onPick }: Pick<DocumentPickerProps, 'fileError' | 'onPick'>) => (
  <View style={styles.empty}>
    <Icon name="icon-pdf" size={48} />
    {fileError ? (
      <LiveRegion style={{ alignItems: 'center' }}>
        <TextView color={Color.Error} type={TextType.Action}>
          Upload Error
        </TextView>
        <TextView color={Color.Text2} type={TextType.Body}>
          {fileError}
        </TextView>
      </LiveRegion>
    ) : null}
    <Button
      block={false}
      label={fileError ? 'Try Again' : 'Add File'}
      mode="outlined"
      onPress={onPick}
      rounded
      small
      style={styles.button}
    />
  </View>
);

function PickedRow({ file, onRemove }: { file: PickedFile; onRemove: () => void }) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      <Icon name="icon-pdf" size={32} />
      <View style={styles.file}>
        <TextView numberOfLines={1} type={TextType.Action}>
          {file.fileName}
        </TextView>
        <View style={[styles.line, { backgroundColor: theme[Color.Success] }]} />
      </View>
      <Touchable
        accessibilityLabel="Remove the file"
        onPress={onRemove}
        style={styles.trash}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Delete' } }}
      >
        <Icon name="icon-trash" size={20} />
      </Touchable>
    </View>
  );
}

/** Lets the user pick a PDF and enter its password. */
export function DocumentPickerComponent({ file, fileError, onPick, onRemove, ...lock }: DocumentPickerProps) {
  return (
    <Card padding={DIMENS.padding}>
      {file && !fileError ? (
        <View style={styles.filled}>
          <PickedRow file={file} onRemove={onRemove} />
          <Input
            error={lock.passwordError}
            holds="filePassword"
            label="File Password"
            onChangeText={lock.onPasswordChange}
            placeholder="Enter CAS Password"
            showPlaceholder
            value={lock.password}
          />
          <CheckBox
            label="My CAS is Password-Free"
            onValueChange={lock.onPasswordFreeChange}
            trackingData={{ extraInfo: { label: 'Password Free' } }}
            value={lock.isPasswordFree}
          />
        </View>
      ) : (
        <NoFile fileError={fileError} onPick={onPick} />
      )}
    </Card>
  );
}
