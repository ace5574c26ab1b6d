import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useDebouncedReport } from './useDebouncedReport';
import { useFollowed } from './useFollowed';

const SEARCH_PAUSE = 500;

export interface SearchTextProps {
  query?: string;
  /** Told the text once typing has paused, the first text included. */
  onQueryChange?: (query: string) => void;
  /** Told each letter, so that nothing stays to be pressed that a search is about to replace. */
  onTyping?: (text: string) => void;
  /** Without it every letter is told at once. */
  enableDebounce?: boolean;
}

/** The text of a search field, which follows `query` and can be cleared. */
export function useSearchText({ query = '', onQueryChange, onTyping, enableDebounce = true }: SearchTextProps) {
  const [text, take] = useFollowed(query);
  const setText = (next: string) => {
    take(next);
    onTyping?.(next);
  };
  useDebouncedReport(text, enableDebounce ? SEARCH_PAUSE : 0, onQueryChange);
  const field = useRef<TextInput>(null);
  const clear = () => {
    setText('');
    field.current?.focus();
  };
  return { text, setText, field, clear };
}
