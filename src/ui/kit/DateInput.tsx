import { useState } from 'react';
import type { TrackingData } from '@/names/tracking';
import { dateOf, isComplete, shownDate, typedDate } from './dateEntry';
import { Input } from './Input';

export interface DateInputProps {
  /** "(DD-MM-YYYY)" follows it directly. */
  label?: string;
  /** YYYY-MM-DD. */
  date?: string | null;
  /** Told the date as YYYY-MM-DD once it is complete, and an empty text when it no longer is. */
  onSelected?: (date: string) => void;
  /** The first key in an empty field: for a caller who may hear of a date late, which would take the typed one's place. */
  onBegun?: () => void;
  /** Told the text in the field when it loses focus, and the text before the last key when that made no date. */
  onValidate?: (text: string) => void;
  error?: string | null;
  placeholder?: string;
  autoFocus?: boolean;
  editable?: boolean;
  trackingData?: TrackingData;
}

/** The typed text; a new date of the caller replaces it, an empty one leaves it alone. */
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
  const [isValid, setValid] = useState(true);

  const change = (next: string) => {
    setValid(true);
    const shown = typedDate(text, next);
    if (shown === text) return;
    setText(shown);
    if (!text) onBegun?.();
    const selected = isComplete(shown) ? dateOf(shown) : undefined;
    if (selected || isComplete(text)) onSelected?.(selected ?? '');
    if (isComplete(shown) && !selected) {
      setValid(false);
      onValidate?.(text);
    }
  };

  return (
    <Input
      {...rest}
      error={isValid ? error : 'Invalid date!'}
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
