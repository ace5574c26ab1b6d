import { checkVpaId } from '@/services/validators';

/** "okaxis" of "asha@okaxis"; empty if there is none. */
export const handleOf = (upiId: string): string => upiId.split('@')[1] ?? '';

export const getAvailableUpiHandles = (upiIds: readonly string[] | null | undefined): string[] => [
  ...new Set((upiIds ?? []).map(handleOf).filter(Boolean)),
];

export const getSuggestionByQuery = (texts: string[], query: string | undefined): string[] =>
  query ? texts.filter((text) => text.toLowerCase().includes(query.toLowerCase())) : texts;

export const isUpiIdValid = (upiId: string | undefined): boolean => Boolean(upiId && checkVpaId(upiId));

/** True with exactly one at sign: the user is typing the handle after it. */
export const isTypingHandle = (text: string): boolean => text.split('@').length === 2;

/** The suggestions for the field: handles while one is being typed, otherwise whole ids. */
export const suggestionsFor = (text: string, upiIds: string[], isHandle: boolean): string[] =>
  isHandle ? getSuggestionByQuery(getAvailableUpiHandles(upiIds), handleOf(text)) : getSuggestionByQuery(upiIds, text);
