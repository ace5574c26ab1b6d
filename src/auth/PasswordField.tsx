import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Icon } from '@/ui/kit';
import { AuthField } from './AuthField';

interface PasswordFieldProps {
  /** The address of the account. */
  email: string;
  value: string;
  onChange: (password: string) => void;
  onSubmit: () => void;
  isNew: boolean;
  error?: string;
}

export const SHORTEST_PASSWORD = 8;

const styles = StyleSheet.create({ unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 } });

/** An invisible field with the address. The screen shows it as a text, but password managers read only fields. */
const Owner = ({ email }: { email: string }) => (
  <TextInput
    aria-hidden
    autoComplete="username"
    editable={false}
    focusable={false}
    style={styles.unseen}
    textContentType="username"
    value={email}
  />
);

/** Tells the password manager whether to fill in the known password or to offer a new one. */
export function PasswordField({ email, value, onChange, onSubmit, isNew, error }: PasswordFieldProps) {
  const [isShown, setShown] = useState(false);
  return (
    <View>
      <Owner email={email} />
      <AuthField
        autoComplete={isNew ? 'new-password' : 'current-password'}
        autoFocus
        description={isNew ? `Minimum of ${SHORTEST_PASSWORD} characters in length` : undefined}
        error={error}
        holds="exact"
        label={isNew ? 'New password' : 'Password'}
        onChangeText={onChange}
        onRightPress={() => setShown(!isShown)}
        onSubmitEditing={onSubmit}
        returnKeyType="go"
        rightLabel={isShown ? 'Hide password' : 'Show password'}
        rightView={<Icon name={isShown ? 'eye' : 'eye-off'} />}
        secureTextEntry={!isShown}
        textContentType={isNew ? 'newPassword' : 'password'}
        value={value}
      />
    </View>
  );
}
