import type { RefObject } from 'react';
import type { View } from 'react-native';

/** What a view shows, as a PNG in a data address. The drawing library is only loaded when it is needed. */
export async function capture(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view, { format: 'png', result: 'data-uri' });
}
