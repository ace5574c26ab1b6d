import { useState } from 'react';
import { Icon } from '@/ui/kit';
import { AuthField } from './AuthField';

interface PasswordFieldProps {
  value: string;
  onChange: (password: string) => void;
  onSubmit: () => void;
  isNew: boolean;
  error?: string;
}

export const SHORTEST_PASSWORD = 8;

/** Tells the password manager whether to fill in the known password or to offer a new one. */
export function PasswordField({ value, onChange, onSubmit, isNew, error }: PasswordFieldProps) {
  const [isShown, setShown] = useState(false);
  return (
    <AuthField
      autoComplete={isNew ? 'new-password' : 'current-password'}
      autoFocus
      description={isNew ? `Minimum of ${SHORTEST_PASSWORD} characters in length` : undefined}
      error={error}
      label={isNew ? 'New password' : 'Password'}
      onChangeText={onChange}
      onRightPress={() => setShown(!isShown)}
      onSubmitEditing={onSubmit}
      returnKeyType="go"
      rightLabel={isShown ? 'Hide password' : 'Show password'}
      rightView={<Icon name={isShown ? 'eye-off' : 'eye'} />}
      secureTextEntry={!isShown}
      textContentType={isNew ? 'newPassword' : 'password'}
      value={value}
    />
  );
}
