import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Button, Divider, Icon, Input, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const SHORTEST = 8;

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.margin },
  link: { alignSelf: 'flex-start' },
  button: { margin: 0 },
});

interface PasswordFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
}

function PasswordField({ label, value, onChange }: PasswordFieldProps) {
  const [isShown, setShown] = useState(false);
  return (
    <Input
      autoFocus
      holds="exact"
      keyboardType="ascii-capable"
      label={label}
      onChangeText={onChange}
      onRightPress={() => setShown(!isShown)}
      placeholder={label}
      rightLabel={isShown ? 'Hide the password' : 'Show the password'}
      rightView={<Icon name={isShown ? 'md-eye' : 'md-eye-off'} size={20} type={isShown ? 'active' : 'inactive'} />}
      secureTextEntry={!isShown}
      textContentType="password"
      value={value}
    />
  );
}

interface ChangePasswordCompoentProps {
  onForgotten: () => void;
  confirmNewPasswordHandler: (oldPassword: string, newPassword: string) => void;
}

/** The old password, then the new one. Both are forgotten with the sheet. */
export function ChangePasswordCompoent({ onForgotten, confirmNewPasswordHandler }: ChangePasswordCompoentProps) {
  const [isOldGiven, setOldGiven] = useState(false);
  const [oldPassword, setOldPassword] = useState('');
  const [newPassword, setNewPassword] = useState('');
  const tracked = (label: string, component: string) => ({
    eventName: EVENT_BUTTON_CLICKED,
    extraInfo: { label, component },
  });
  if (!isOldGiven) {
    return (
      <View key="old" style={styles.sheet}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Enter old password
        </TextView>
        <Divider />
        <PasswordField label="Old password" onChange={setOldPassword} value={oldPassword} />
        <Touchable hitSlop={12} onPress={onForgotten} style={styles.link}>
          <TextView color={Color.Primary} type={TextType.Action}>
            Forgot password?
          </TextView>
        </Touchable>
        <Divider />
        <Button
          disabled={!oldPassword}
          label="NEXT"
          onPress={() => setOldGiven(true)}
          style={styles.button}
          trackingData={tracked('Next', 'Confirm Old Password')}
        />
      </View>
    );
  }
  return (
    <View key="new" style={styles.sheet}>
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        Enter new password
      </TextView>
      <Divider />
      <PasswordField label="Enter new password" onChange={setNewPassword} value={newPassword} />
      <TextView color={Color.Text3} type={TextType.Tag}>
        Minimum of 8 characters in length
      </TextView>
      <Divider />
      <Button
        disabled={newPassword.length < SHORTEST}
        label="CONTINUE"
        onPress={() => confirmNewPasswordHandler(oldPassword, newPassword)}
        style={styles.button}
        trackingData={tracked('Continue', 'Confirm New Password')}
      />
    </View>
  );
}
