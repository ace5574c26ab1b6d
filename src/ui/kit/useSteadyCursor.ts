import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { countSolid, placeBefore } from '@/services/typedText';

/** The browser's field and the phone's name the same thing apart. */
function select(input: TextInput | null, start: number, end: number): void {
  const field = input as (TextInput & { setSelectionRange?: (start: number, end: number) => void }) | null;
  if (field?.setSelectionRange) field.setSelectionRange(start, end);
  else field?.setSelection(start, end);
}

/**
 * Where a field shows another text than the one typed, the cursor stays between the same letters and digits. Whoever has
 * marked the whole text, to replace it, also replaces one that is filled in meanwhile.
 */
export function useSteadyCursor(field: RefObject<TextInput | null>, shown: string) {
  const selectionEnd = useRef(Number.POSITIVE_INFINITY);
  const isAllSelected = useRef(false);
  const edit = useRef<{ typed: string; countAfter: number }>(undefined);
  const restore = () => {
    const { typed = shown, countAfter = 0 } = edit.current ?? {};
    const at = placeBefore(shown, countAfter);
    if (countAfter && typed !== shown) select(field.current, at, at);
    edit.current = undefined;
  };
  useLayoutEffect(() => {
    if (isAllSelected.current && field.current?.isFocused()) select(field.current, 0, shown.length);
    restore();
  }, [shown]);
  return {
    onSelectionChange: (({ nativeEvent }) => {
      // A browser's email field names no selection, and refuses to have one set.
      const { start, end } = nativeEvent.selection;
      selectionEnd.current = end ?? Number.POSITIVE_INFINITY;
      isAllSelected.current = start === 0 && end > 0 && end === shown.length;
    }) satisfies TextInputProps['onSelectionChange'],
    /** To be called before a typed text is taken over. */
    remember: (typed: string) => {
      isAllSelected.current = false;
      edit.current = { typed, countAfter: countSolid(shown.slice(selectionEnd.current)) };
      // A text that stays as it was is drawn by nobody, yet the field has moved its cursor.
      requestAnimationFrame(restore);
    },
  };
}
