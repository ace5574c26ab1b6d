import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useDebouncedReport } from './useDebouncedReport';
import { useFollowed } from './useFollowed';

const SEARCH_PAUSE = 500;

export interface SearchTextProps {
  query?: string;
  /** Told the text once typing has paused, the first text included. */
  onQueryChange?: (query: string) => void;
  /** Without it every letter is told at once. */
  enableDebounce?: boolean;
}

/** The text of a search field, which follows `query` and can be cleared. */
export function useSearchText({ query = '', onQueryChange, enableDebounce = true }: SearchTextProps) {
  const [text, setText] = useFollowed(query);
  useDebouncedReport(text, enableDebounce ? SEARCH_PAUSE : 0, onQueryChange);
  const field = useRef<TextInput>(null);
  const clear = () => {
    setText('');
    field.current?.focus();
  };
  return { text, setText, field, clear };
}
