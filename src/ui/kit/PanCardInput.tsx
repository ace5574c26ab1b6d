import { useState } from 'react';
import { Color } from '@/names/colors';
import { Input, type InputProps } from './Input';
import { usePropState } from './usePropState';

export interface PanCardInputProps extends Omit<InputProps, 'holds' | 'label' | 'onChangeText' | 'onBlur'> {
  /** Called with the text when it reaches ten characters, and when a complete one changes. */
  onFilled: (text: string) => void;
  /** Called with the text when the field loses focus. */
  onValidate?: (text: string) => void;
}

const LENGTH = 10;

/**
 * A PAN has five letters, four digits and a letter. The keyboard depends on the characters and not on the length: if
 * the user has erased one of the letters, a letter comes next.
 */
const keyboardFor = (text: string) => (/^[A-Z]{5}\d{0,3}$/.test(text) ? 'number-pad' : 'default');

export function PanCardInput({ value = '', onFilled, onValidate, editable, ...rest }: PanCardInputProps) {
  const [text, setText] = usePropState(value);
  const [keyboard, setKeyboard] = useState<'default' | 'number-pad'>('default');
  const faded = editable === false ? Color.Border3 : undefined;
  return (
    <Input
      color={faded}
      labelColor={faded}
      {...rest}
      editable={editable}
      holds="code"
      keyboardType={keyboard}
      label="PAN Number (eg: MNOPQ5678R)"
      maxLength={LENGTH}
      onBlur={() => onValidate?.(text)}
      onChangeText={(next) => {
        if (next.length === LENGTH || text.length === LENGTH) onFilled(next);
        setKeyboard(keyboardFor(next));
        setText(next);
      }}
      placeholder="Enter 10 digit PAN number"
      showPlaceholder
      value={text}
    />
  );
}
