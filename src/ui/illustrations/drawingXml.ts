import type { ColorToken } from '@/names/colors';
import drawings from './drawings.json';

export type DrawingName = keyof typeof drawings;

export const DRAWING_NAMES = Object.keys(drawings) as DrawingName[];

/** The view box of every drawing. */
const GRID = '0 0 160 120';

/** A complete SVG document. `colors` replaces the tokens in the drawing. */
export const drawingXml = (name: DrawingName, colors: Readonly<Record<ColorToken, string>>, viewBox = GRID): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${drawings[name].replace(/\{(\w+)\}/g, (_, token) => colors[token as ColorToken])}</svg>`;
