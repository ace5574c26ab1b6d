import { View } from 'react-native';
import { loadedLater } from '@/ui/kit/loadedLater';
import type { DrawingName } from './drawingXml';

export type { DrawingName };

const DrawingSvg = loadedLater(() => import('./DrawingSvg'));

/** Loads the drawings early, so that a page that reports a result or a missing connection has its drawing at once. */
export const loadDrawings = DrawingSvg.preload;

/**
 * A drawing from `drawings.json` in the colours of the theme. Screen readers skip it, since the text beside it says the
 * same. Use a width of 128 in an empty, failed or done state, 160 at the top of a screen, and never less than 96.
 */
export const Drawing = ({ name, width = 128 }: { name: DrawingName; width?: number }) => (
  <View style={{ width, height: width * 0.75 }}>
    <DrawingSvg name={name} width={width} />
  </View>
);
