import type { Navigation } from './navigation/types';

/**
 * What is told of something that was decided. Away from its screen the user may be looking at another one of its kind
 * by now, so there it is named.
 */
export const naming = (
  { isFocused }: Pick<Navigation, 'isFocused'>,
  name: string | null | undefined,
  text: string,
): string => (name && !isFocused() ? `${name}: ${text}` : text);
