import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, Icon, Input, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { recordUpload } from './UploadSheets';

interface PasswordSheetProps {
  open: boolean;
  password: string;
  /** The file didn't open with this password. */
  isRefused: boolean;
  isTesting: boolean;
  onChange: (password: string) => void;
  onConfirm: () => void;
  /** Closes the screen, because the file can't be used without its password. */
  onLeave: () => void;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  actions: { flexDirection: 'row', gap: DIMENS.margin },
  action: { flex: 1 },
  button: { margin: 0 },
});

export function PasswordSheet({ open, password, isRefused, isTesting, ...on }: PasswordSheetProps) {
  useEffect(() => {
    if (open && !isTesting) recordUpload(isRefused ? 'IncorrectPasswordForm16' : 'Form16PasswordScreen');
  }, [open, isTesting]);
  return (
    <BottomSheet closeOnPressMask={false} onClose={(reason) => reason === 'user' && on.onLeave()} open={open}>
      <View style={styles.sheet}>
        <View>
          <View style={styles.head}>
            <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
              Enter Document Password
            </TextView>
            <Icon name="lock" />
          </View>
          <TextView color={Color.Text2} type={TextType.Body}>
            Usually, this is either your date of birth or PAN. If not, check with your HR to know the password
          </TextView>
        </View>
        <Input
          autoFocus
          error={isRefused ? 'Incorrect password. Please try again' : undefined}
          holds="filePassword"
          keyboardType="ascii-capable"
          label="Enter Password"
          onChangeText={on.onChange}
          onSubmitEditing={on.onConfirm}
          secureTextEntry
          textContentType="password"
          value={password}
        />
        <View style={styles.actions}>
          <View style={styles.action}>
            <Button label="Cancel" mode="outlined" onPress={on.onLeave} style={styles.button} />
          </View>
          <View style={styles.action}>
            <Button disabled={isTesting} label="Confirm" onPress={on.onConfirm} style={styles.button} />
          </View>
        </View>
      </View>
    </BottomSheet>
  );
}
