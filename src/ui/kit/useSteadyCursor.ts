import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { TextInput, TextInputChangeEvent, TextInputProps } from 'react-native';
import { countLasting, cursorBefore } from '@/services/typedText';

type Field = TextInput & Partial<Pick<HTMLInputElement, 'selectionEnd' | 'setSelectionRange'>>;

/** The browser's field and the phone's have different methods for this. */
function select(input: TextInput | null, start: number, end: number): void {
  const field: Field | null = input;
  if (field?.setSelectionRange) field.setSelectionRange(start, end);
  else field?.setSelection(start, end);
}

/** Phones report the cursor together with the typed text. Until the app handles it, the user may have typed more. */
type Change = TextInputChangeEvent['nativeEvent'] & { selection?: { end: number } };

/**
 * Keeps the cursor between the same letters and digits when a field shows another text than the typed one, as "5,000"
 * for "5000". If the whole text is selected and the caller replaces it, the new text is selected, too: the user was
 * about to overwrite it.
 */
export function useSteadyCursor(field: RefObject<TextInput | null>, shown: string) {
  const isAllSelected = useRef(false);
  const edit = useRef<{ typed: string; countAfter: number }>(undefined);
  const restore = () => {
    const { typed = shown, countAfter = 0 } = edit.current ?? {};
    const at = cursorBefore(shown, countAfter);
    if (countAfter && typed !== shown) select(field.current, at, at);
    edit.current = undefined;
  };
  useLayoutEffect(() => {
    if (isAllSelected.current && field.current?.isFocused()) select(field.current, 0, shown.length);
    restore();
  }, [shown]);
  return {
    onSelectionChange: (({ nativeEvent }) => {
      // In a browser an email field reports no selection, and setting one throws.
      const { start, end } = nativeEvent.selection;
      isAllSelected.current = start === 0 && end > 0 && end === shown.length;
    }) satisfies TextInputProps['onSelectionChange'],
    /** Call it with each change before passing on its text. */
    remember: ({ text, selection }: Change) => {
      isAllSelected.current = false;
      const end = selection?.end ?? (field.current as Field | null)?.selectionEnd ?? text.length;
      edit.current = { typed: text, countAfter: countLasting(text.slice(end)) };
      // If the shown text does not change, nothing renders, but the field has moved its cursor.
      requestAnimationFrame(restore);
    },
  };
}
