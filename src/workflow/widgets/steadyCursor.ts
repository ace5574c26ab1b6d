import { useLayoutEffect, useRef } from 'react';
import type { TextInput, TextInputSelectionChangeEvent } from 'react-native';

const solid = /[\p{L}\p{N}]/gu;
const countSolid = (text: string) => text.match(solid)?.length ?? 0;

/** The place that has as many letters and digits behind it. */
export function placeBefore(text: string, behind: number): number {
  let at = text.length;
  while (at > 0 && countSolid(text.slice(at)) < behind) at--;
  return at;
}

/** The browser's field and the phone's name the same thing apart. */
function placeCursor(input: TextInput | null, at: number): void {
  const field = input as (TextInput & { setSelectionRange?: (start: number, end: number) => void }) | null;
  if (field?.setSelectionRange) field.setSelectionRange(at, at);
  else field?.setSelection(at, at);
}

/** Commas and slashes come and go while an amount or a date is typed; the cursor stays between the same digits. */
export function useSteadyCursor(shown: string) {
  const input = useRef<TextInput>(null);
  const selectionEnd = useRef(Number.POSITIVE_INFINITY);
  const behind = useRef(0);
  useLayoutEffect(() => {
    if (behind.current) placeCursor(input.current, placeBefore(shown, behind.current));
    behind.current = 0;
  }, [shown]);
  return {
    inputRef: input,
    onSelectionChange: ({ nativeEvent }: TextInputSelectionChangeEvent) => {
      selectionEnd.current = nativeEvent.selection.end;
    },
    /** To be called before a typed text is taken over. */
    remember: () => {
      behind.current = countSolid(shown.slice(selectionEnd.current));
    },
  };
}
