import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useDebouncedReport } from './useDebouncedReport';

const SEARCH_PAUSE = 500;

export interface SearchTextProps {
  query?: string;
  /** Told the text once typing has paused, the first text included, without the blank that keyboards put behind a word. */
  onQueryChange?: (query: string) => void;
  /** Told each letter, so that nothing stays to be pressed that a search is about to replace. */
  onTyping?: (text: string) => void;
  /** Without it every letter is told at once. */
  enableDebounce?: boolean;
}

/** The text of a search field, which follows `query`, but for blanks around it, and can be cleared. */
export function useSearchText({ query = '', onQueryChange, onTyping, enableDebounce = true }: SearchTextProps) {
  const [text, updateText] = useState(query);
  const [lastQuery, setLastQuery] = useState(query);
  if (query !== lastQuery) {
    setLastQuery(query);
    if (query !== text.trim()) updateText(query);
  }
  const setText = (next: string) => {
    updateText(next);
    onTyping?.(next.trim());
  };
  useDebouncedReport(text.trim(), enableDebounce ? SEARCH_PAUSE : 0, onQueryChange);
  const field = useRef<TextInput>(null);
  const clear = () => {
    setText('');
    field.current?.focus();
  };
  return { text, setText, field, clear };
}
