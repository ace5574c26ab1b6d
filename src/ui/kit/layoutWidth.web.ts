import type { Text } from 'react-native';

/**
 * Calls back with the exact width of a text on the page, without transforms. An inline text has no width: it gets no
 * call.
 */
export function layoutWidth(text: Text, tell: (width: number) => void): void {
  const width = Number.parseFloat(getComputedStyle(text as unknown as Element).width);
  if (width) tell(width);
}
