import { useLayoutEffect, useRef } from 'react';
import type { TextInput, TextInputSelectionChangeEvent } from 'react-native';
import { countSolid, placeBefore } from '../format';

/** The browser's field and the phone's name the same thing apart. */
function placeCursor(input: TextInput | null, at: number): void {
  const field = input as (TextInput & { setSelectionRange?: (start: number, end: number) => void }) | null;
  if (field?.setSelectionRange) field.setSelectionRange(at, at);
  else field?.setSelection(at, at);
}

/** Commas and slashes come and go while an amount or a date is typed; the cursor stays between the same digits. */
export function useSteadyCursor(shown: string) {
  const inputRef = useRef<TextInput>(null);
  const selectionEnd = useRef(Number.POSITIVE_INFINITY);
  const behind = useRef(0);
  const restore = () => {
    if (behind.current) placeCursor(inputRef.current, placeBefore(shown, behind.current));
    behind.current = 0;
  };
  useLayoutEffect(restore, [shown]);
  return {
    inputRef,
    onSelectionChange: ({ nativeEvent }: TextInputSelectionChangeEvent) => {
      // A browser's email field names no selection, and refuses to have one set.
      selectionEnd.current = nativeEvent.selection.end ?? Number.POSITIVE_INFINITY;
    },
    /** To be called before a typed text is taken over. */
    remember: () => {
      behind.current = countSolid(shown.slice(selectionEnd.current));
      // A text that stays as it was is drawn by nobody, yet the field has moved its cursor.
      requestAnimationFrame(restore);
    },
  };
}
