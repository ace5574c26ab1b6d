import { useState } from 'react';
import type { TrackingData } from '@/names/tracking';
import { Input } from '@/ui/kit';

interface EmailInputProps {
  value: string;
  error?: string;
  onFilled: (text: string) => void;
  onValidate: (text: string) => void;
  trackingData?: TrackingData;
  editable?: boolean;
}

/** Shows an error only after the user has left the field, since every address is invalid at first. */
export function EmailInput({ value, error, onFilled, onValidate, ...rest }: EmailInputProps) {
  const [wasLeft, setLeft] = useState(false);
  return (
    <Input
      {...rest}
      error={wasLeft ? error : undefined}
      holds="address"
      keyboardType="email-address"
      label="Email ID"
      onBlur={() => {
        setLeft(true);
        onValidate(value);
      }}
      onChangeText={onFilled}
      placeholder="Enter your email ID"
      returnKeyType="next"
      showPlaceholder
      textContentType="emailAddress"
      value={value}
    />
  );
}
