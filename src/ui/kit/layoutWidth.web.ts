import type { Text } from 'react-native';

/** Tells how wide the text lies on the page, to the fraction and whatever moves or scales it; not of a text in a line. */
export function layoutWidth(text: Text, tell: (width: number) => void): void {
  const width = Number.parseFloat(getComputedStyle(text as unknown as Element).width);
  if (width) tell(width);
}
