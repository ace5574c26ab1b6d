import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { noteTyping } from '@/app/navigation/whenNothingHalfFilled';
import { FIELDS_HAVE_OWN_TEXT } from '@/platform/keyboard';
import { groupIndian } from '@/services/numbers';
import { countAdded, type Holds, isSameNormalized, READERS, readTyped, shownMeanwhile } from '@/services/typedText';
import { useSteadyCursor } from './useSteadyCursor';

export interface TextEntryProps extends Omit<TextInputProps, 'onChange'> {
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

/** A slow phone shows what was read within this time. A similar text that comes later was pasted. */
const LONGEST_LAG = 1000;

/**
 * Reads the text after each key. On a slow phone, the key may have been added to the last typed text, since the field
 * did not show yet what was read from that.
 */
function useReader(holds: Holds, shown: string, limit?: number) {
  const last = useRef({ text: '', read: '', at: 0 });
  const isPastPoint = useRef(false);
  return (typed: string) => {
    const mayBeLate = FIELDS_HAVE_OWN_TEXT && Date.now() - last.current.at < LONGEST_LAG;
    const isLate = mayBeLate && countAdded(shown, typed) > 1 && countAdded(last.current.text, typed) <= 1;
    const before = isLate ? last.current : { text: shown, read: READERS[holds](shown) };
    const added = before.text && typed.startsWith(before.text) ? typed.slice(before.text.length) : '';
    // A field for whole rupees does not show a typed decimal point. The digits typed after it are dropped, since
    // "500.25" must not become 50025.
    const isPaise = isPastPoint.current && /^\d+$/.test(added);
    isPastPoint.current = isPaise || (holds === 'rupees' && /\d/.test(before.text) && added.startsWith('.'));
    const read = isPaise ? before.read : readTyped(holds, before.text, typed, limit, before.read);
    last.current = { text: typed, read, at: Date.now() };
    // Where the keyboard composes words, small letters become capitals only when the user leaves the field.
    const keepsLetters = FIELDS_HAVE_OWN_TEXT && KEYBOARDS[holds] === CODE && typed.toUpperCase() === read;
    return { read, meanwhile: keepsLetters ? typed : shownMeanwhile(holds, before.text, typed) };
  };
}

/** The text in the field: the caller's value, or for a moment the typed text, while the user corrects it. */
function useShown(holds: Holds, value: string) {
  const [meanwhile, showMeanwhile] = useState<string>();
  const isCorrected = meanwhile !== undefined && isSameNormalized(holds, READERS[holds](meanwhile), value);
  return { shown: isCorrected ? meanwhile : value, showMeanwhile };
}

/** The text that a field shows for its `value`. */
export const groupedValue = ({ holds, value = '', isUngrouped }: TextEntryProps): string =>
  holds === 'rupees' && !isUngrouped ? value.replace(/\d+/, groupIndian) : value;

// Android's own padding is so large that it cuts off the text.
const styles = StyleSheet.create({ field: { padding: 0 } });

/** The plain text field that all other fields are built on. */
export function TextEntry(props: TextEntryProps) {
  const { holds, value, isUngrouped, maxLength, onBlur, onChangeText, onSelectionChange, ref, ...rest } = props;
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput);
  const { shown, showMeanwhile } = useShown(holds, groupedValue(props));
  const cursor = useSteadyCursor(field, shown);
  const readChange = useReader(holds, shown, maxLength);
  return (
    <TextInput
      allowFontScaling={false}
      {...KEYBOARDS[holds]}
      {...rest}
      onBlur={(event) => {
        showMeanwhile(undefined);
        onBlur?.(event);
      }}
      onChange={({ nativeEvent }) => {
        noteTyping();
        cursor.remember(nativeEvent);
        const { read, meanwhile } = readChange(nativeEvent.text);
        // A caller that sets `selection` keeps the cursor at the end, so nothing before it is corrected.
        showMeanwhile(rest.selection ? undefined : meanwhile);
        onChangeText?.(read);
      }}
      onSelectionChange={(event) => {
        cursor.onSelectionChange(event);
        onSelectionChange?.(event);
      }}
      ref={field}
      style={[styles.field, rest.style]}
      value={shown}
    />
  );
}
