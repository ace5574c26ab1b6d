import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { noteTyping } from '@/app/navigation/whenNothingHalfFilled';
import { type Holds, isSameNormalized, readTyped, shownMeanwhile } from '@/services/typedText';
import { useSteadyCursor } from './useSteadyCursor';

export interface TextEntryProps extends TextInputProps {
  /** What is typed or pasted is understood as this, so that the caller never sees a rupee sign or a stray blank. */
  holds: Holds;
  value?: string;
  /** Counts what was understood. */
  maxLength?: number;
  ref?: Ref<TextInput>;
}

const CODE = { autoCapitalize: 'characters', autoCorrect: false } as const;
const AS_TYPED = { autoCapitalize: 'none', autoCorrect: false } as const;
const WHOLE = { keyboardType: 'number-pad' } as const;
const DECIMAL = { keyboardType: 'numeric' } as const;

/** The keyboard for it, unless the caller wants another one. */
const KEYBOARDS: Record<Holds, TextInputProps> = {
  text: {},
  rupees: WHOLE,
  digits: WHOLE,
  date: WHOLE,
  rupeesAndPaise: DECIMAL,
  units: DECIMAL,
  number: DECIMAL,
  phone: { keyboardType: 'phone-pad' },
  anyPhone: { keyboardType: 'phone-pad' },
  name: { autoCorrect: false },
  account: AS_TYPED,
  address: AS_TYPED,
  exact: AS_TYPED,
  filePassword: AS_TYPED,
  code: CODE,
  coupon: CODE,
};

/** Whole rupees are shown without the point that was typed: the paise behind it must not join them. */
function usePaiseDropped(shown: string) {
  const isPastPoint = useRef(false);
  return (typed: string) => {
    const added = typed.startsWith(shown) ? typed.slice(shown.length) : '';
    if (isPastPoint.current && /^\d+$/.test(added)) return shown;
    isPastPoint.current = /\d/.test(shown) && added.startsWith('.');
    return typed;
  };
}

/** What is on view: the caller's text, but for a moment in which it is being corrected. */
function useShown(holds: Holds, value: string) {
  const [meanwhile, showMeanwhile] = useState<string>();
  const isCorrected = meanwhile !== undefined && isSameNormalized(holds, meanwhile, value);
  return { shown: isCorrected ? meanwhile : value, showMeanwhile };
}

/** The bare field that every other one is made of. */
export function TextEntry({
  holds,
  value = '',
  maxLength,
  onBlur,
  onChangeText,
  onSelectionChange,
  ref,
  ...rest
}: TextEntryProps) {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput);
  const { shown, showMeanwhile } = useShown(holds, value);
  const cursor = useSteadyCursor(field, shown);
  const dropPaise = usePaiseDropped(shown);
  return (
    <TextInput
      allowFontScaling={false}
      {...KEYBOARDS[holds]}
      {...rest}
      onBlur={(event) => {
        showMeanwhile(undefined);
        onBlur?.(event);
      }}
      onChangeText={(typed) => {
        noteTyping();
        cursor.remember(typed);
        // Where the caller holds the cursor at the end, nothing before it is corrected.
        showMeanwhile(rest.selection ? undefined : shownMeanwhile(holds, shown, typed));
        onChangeText?.(readTyped(holds, shown, holds === 'rupees' ? dropPaise(typed) : typed, maxLength));
      }}
      onSelectionChange={(event) => {
        cursor.onSelectionChange(event);
        onSelectionChange?.(event);
      }}
      ref={field}
      value={shown}
    />
  );
}
