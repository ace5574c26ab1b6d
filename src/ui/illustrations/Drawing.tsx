import { View } from 'react-native';
import { loadedLater } from '@/ui/kit/loadedLater';
import type { DrawingName } from './drawingXml';

export type { DrawingName };

const DrawingSvg = loadedLater(() => import('./DrawingSvg'));

/** Before one is needed: a page that says how something ended, or that there is no connection, has it at once. */
export const loadDrawings = DrawingSvg.preload;

/**
 * A drawing of the one family, by its name in `drawings.json`; it follows the theme and says nothing that the text
 * beside it does not say. 128 wide in an empty, failed or done state, 160 where it leads a screen, never under 96.
 */
export const Drawing = ({ name, width = 128 }: { name: DrawingName; width?: number }) => (
  <View style={{ width, height: width * 0.75 }}>
    <DrawingSvg name={name} width={width} />
  </View>
);
