import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { countSolid, placeBefore } from '@/services/typedText';

/** The browser's field and the phone's name the same thing apart. */
function placeCursor(input: TextInput | null, at: number): void {
  const field = input as (TextInput & { setSelectionRange?: (start: number, end: number) => void }) | null;
  if (field?.setSelectionRange) field.setSelectionRange(at, at);
  else field?.setSelection(at, at);
}

/** Where a field shows another text than the one typed, the cursor stays between the same letters and digits. */
export function useSteadyCursor(field: RefObject<TextInput | null>, shown: string) {
  const selectionEnd = useRef(Number.POSITIVE_INFINITY);
  const edit = useRef<{ typed: string; behind: number }>(undefined);
  const restore = () => {
    const { typed = shown, behind = 0 } = edit.current ?? {};
    if (behind && typed !== shown) placeCursor(field.current, placeBefore(shown, behind));
    edit.current = undefined;
  };
  useLayoutEffect(restore, [shown]);
  return {
    onSelectionChange: (({ nativeEvent }) => {
      // A browser's email field names no selection, and refuses to have one set.
      selectionEnd.current = nativeEvent.selection.end ?? Number.POSITIVE_INFINITY;
    }) satisfies TextInputProps['onSelectionChange'],
    /** To be called before a typed text is taken over. */
    remember: (typed: string) => {
      edit.current = { typed, behind: countSolid(shown.slice(selectionEnd.current)) };
      // A text that stays as it was is drawn by nobody, yet the field has moved its cursor.
      requestAnimationFrame(restore);
    },
  };
}
