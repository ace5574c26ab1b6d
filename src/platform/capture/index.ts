import type { RefObject } from 'react';
import type { View } from 'react-native';

const load = () => import('react-native-view-shot');

/** Loads the library early, for a screen that needs the picture: it can then be made without a connection, too. */
export const prepareCapture = () => void load().catch(console.debug);

/** A picture of a view, as the data URL of a PNG. The library is loaded when it is first needed. */
export async function capture(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await load();
  return captureRef(view, { format: 'png', result: 'data-uri' });
}

/**
 * The same for a text that can be shared without its picture: undefined if the view is not rendered or the picture
 * fails.
 */
export async function captureIfPossible(view: RefObject<View | null>): Promise<string | undefined> {
  if (!view.current) return undefined;
  return capture(view).catch((error) => {
    console.warn('A text is shared without its picture.', error);
    return undefined;
  });
}
