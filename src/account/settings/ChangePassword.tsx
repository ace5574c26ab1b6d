import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Button, Divider, Icon, Input, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const MIN_LENGTH = 8;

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

export const NO_PASSWORDS = { old: '', next: '', isOldGiven: false };

interface ChangePasswordCompoentProps {
  /**
   * The parent keeps the input while the sheet is open, since the content of a sheet unmounts while another screen
   * covers it.
   */
  typed: typeof NO_PASSWORDS;
  onTyped: (typed: typeof NO_PASSWORDS) => void;
  onForgotten: () => void;
  confirmNewPasswordHandler: (oldPassword: string, newPassword: string) => void;
}

/** Asks for the old password, then for the new one. */
export function ChangePasswordCompoent(props: ChangePasswordCompoentProps) {
  const { typed, onTyped, onForgotten, confirmNewPasswordHandler } = props;
  const tracked = (label: string, component: string) => ({
    eventName: EVENT_BUTTON_CLICKED,
    extraInfo: { label, component },
  });
  if (!typed.isOldGiven) {
    return (
      <View key="old" style={styles.sheet}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Enter old password
        </TextView>
        <Divider />
        <PasswordField label="Old password" onChange={(old) => onTyped({ ...typed, old })} value={typed.old} />
        <Touchable hitSlop={12} onPress={onForgotten} style={styles.link}>
          <TextView color={Color.Primary} type={TextType.Action}>
            Forgot password?
          </TextView>
        </Touchable>
        <Divider />
        <Button
          disabled={!typed.old}
          label="NEXT"
          onPress={() => onTyped({ ...typed, isOldGiven: true })}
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
      <PasswordField label="Enter new password" onChange={(next) => onTyped({ ...typed, next })} value={typed.next} />
      <TextView color={Color.Text3} type={TextType.Tag}>
        Minimum of 8 characters in length
      </TextView>
      <Divider />
      <Button
        disabled={typed.next.length < MIN_LENGTH}
        label="CONTINUE"
        onPress={() => confirmNewPasswordHandler(typed.old, typed.next)}
        style={styles.button}
        trackingData={tracked('Continue', 'Confirm New Password')}
      />
    </View>
  );
}
