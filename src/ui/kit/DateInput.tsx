import { useState } from 'react';
import type { TrackingData } from '@/names/tracking';
import { dateOf, isComplete, shownDate, typedDate } from './dateEntry';
import { Input } from './Input';

export interface DateInputProps {
  /** "(DD-MM-YYYY)" is added to it. */
  label?: string;
  /** YYYY-MM-DD. */
  date?: string | null;
  /** Called with the date as YYYY-MM-DD once it is complete, and with an empty text when it no longer is. */
  onSelected?: (date: string) => void;
  /**
   * Called for the first key in an empty field. A caller that fills in a date from a slow request can then stop doing
   * so: it would replace what the user types.
   */
  onBegun?: () => void;
  /**
   * Called with the text when the field loses focus, and with the text before the last key when that key completes an
   * invalid date.
   */
  onValidate?: (text: string) => void;
  error?: string | null;
  placeholder?: string;
  autoFocus?: boolean;
  editable?: boolean;
  trackingData?: TrackingData;
}

/** The typed text. A new date from the caller replaces it, an empty one does not. */
function useTypedDate(date: string): [string, (text: string) => void] {
  const [text, setText] = useState(() => shownDate(date));
  const [lastDate, setLastDate] = useState(date);
  if (date !== lastDate) {
    setLastDate(date);
    if (date) setText(shownDate(date));
  }
  return [text, setText];
}

export function DateInput({
  label = '',
  date,
  onSelected,
  onBegun,
  onValidate,
  error,
  placeholder = '',
  ...rest
}: DateInputProps) {
  const [text, setText] = useTypedDate(date ?? '');
  const isImpossible = isComplete(text) && !dateOf(text);

  const change = (next: string) => {
    const shown = typedDate(text, next);
    if (shown === text) return;
    setText(shown);
    if (!text) onBegun?.();
    const selected = isComplete(shown) ? dateOf(shown) : undefined;
    if (selected || isComplete(text)) onSelected?.(selected ?? '');
    if (isComplete(shown) && !selected) onValidate?.(text);
  };

  return (
    <Input
      {...rest}
      error={isImpossible ? 'Invalid date!' : error}
      holds="date"
      label={`${label}(DD-MM-YYYY)`}
      maxLength={10}
      onBlur={() => onValidate?.(text)}
      onChangeText={change}
      placeholder={placeholder}
      showPlaceholder
      value={text}
    />
  );
}
