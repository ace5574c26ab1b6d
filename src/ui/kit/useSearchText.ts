import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useDebouncedReport } from './useDebouncedReport';

const SEARCH_PAUSE = 500;

export interface SearchTextProps {
  query?: string;
  /**
   * Called with the text once the user has stopped typing, and once with the initial text. It is trimmed, since
   * keyboards add a space after a word.
   */
  onQueryChange?: (query: string) => void;
  /** Called for every change, so that the screen can disable results that the search is about to replace. */
  onTyping?: (text: string) => void;
  /** False calls `onQueryChange` for every change. */
  enableDebounce?: boolean;
}

/**
 * The text of a search field and how to clear it. A new `query` replaces the text, unless only spaces around it differ.
 */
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
