import type { RefObject } from 'react';
import type { View } from 'react-native';

const load = () => import('react-native-view-shot');

/** For a screen that can't do without a picture: it can then be made in a tunnel, too. */
export const prepareCapture = () => void load().catch(console.debug);

/** What a view shows, as a PNG in a data address. The drawing library is only loaded when it is needed. */
export async function capture(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await load();
  return captureRef(view, { format: 'png', result: 'data-uri' });
}

/** The same for a text that goes out without its picture where the view is not drawn or no picture can be made. */
export async function captureIfPossible(view: RefObject<View | null>): Promise<string | undefined> {
  if (!view.current) return undefined;
  return capture(view).catch((error) => {
    console.warn('A text is shared without its picture.', error);
    return undefined;
  });
}
