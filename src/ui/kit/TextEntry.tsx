import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { noteTyping } from '@/app/navigation/whenNothingHalfFilled';
import { groupIndian } from '@/services/numbers';
import { type Holds, isSameNormalized, readTyped, shownMeanwhile } from '@/services/typedText';
import { useSteadyCursor } from './useSteadyCursor';

export interface TextEntryProps extends TextInputProps {
  /**
   * The kind of value. Typed and pasted text is converted to it, so the caller never gets a rupee sign or an extra
   * space.
   */
  holds: Holds;
  /** A field for whole rupees groups the digits, unless it `isUngrouped`: "₹ 150000" shows as "₹ 1,50,000". */
  value?: string;
  isUngrouped?: boolean;
  /** Limits the converted text, not what was typed. */
  maxLength?: number;
  ref?: Ref<TextInput>;
}

const CODE = { autoCapitalize: 'characters', autoCorrect: false } as const;
const AS_TYPED = { autoCapitalize: 'none', autoCorrect: false } as const;
const WHOLE = { keyboardType: 'number-pad' } as const;
const DECIMAL = { keyboardType: 'numeric' } as const;

/** The default keyboard for each kind; the caller's props override it. */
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

/**
 * A field for whole rupees does not show a typed decimal point. The digits typed after it are dropped, since "500.25"
 * must not become 50025.
 */
function usePaiseDropped(shown: string) {
  const isPastPoint = useRef(false);
  return (typed: string) => {
    const added = shown && typed.startsWith(shown) ? typed.slice(shown.length) : '';
    if (isPastPoint.current && /^\d+$/.test(added)) return shown;
    isPastPoint.current = /\d/.test(shown) && added.startsWith('.');
    return typed;
  };
}

/** The text in the field: the caller's value, or for a moment the typed text, while the user corrects it. */
function useShown(holds: Holds, value: string) {
  const [meanwhile, showMeanwhile] = useState<string>();
  const isCorrected = meanwhile !== undefined && isSameNormalized(holds, meanwhile, value);
  return { shown: isCorrected ? meanwhile : value, showMeanwhile };
}

/** The text that a field shows for its `value`. */
export const groupedValue = ({ holds, value = '', isUngrouped }: TextEntryProps): string =>
  holds === 'rupees' && !isUngrouped ? value.replace(/\d+/, groupIndian) : value;

/** The plain text field that all other fields are built on. */
export function TextEntry(props: TextEntryProps) {
  const { holds, value, isUngrouped, maxLength, onBlur, onChangeText, onSelectionChange, ref, ...rest } = props;
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput);
  const { shown, showMeanwhile } = useShown(holds, groupedValue(props));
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
        // A caller that sets `selection` keeps the cursor at the end, so nothing before it is corrected.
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
