import { memo, useMemo } from 'react';
import { SvgXml } from 'react-native-svg';
import type { ColorToken } from '@/names/colors';
import { type Theme, useTheme } from '@/ui/theme/ThemeContext';
import drawings from './drawings.json';

export type DrawingName = keyof typeof drawings;

/** A whole document in the colours of a theme. */
export const drawingXml = (name: DrawingName, theme: Theme) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 120">${drawings[name].replace(/\{(\w+)\}/g, (_, token) => theme[token as ColorToken])}</svg>`;

/** `Drawing` loads it when a screen first shows one. */
export default memo(function FamilyDrawing({ name, width }: { name: DrawingName; width: number }) {
  const theme = useTheme();
  const xml = useMemo(() => drawingXml(name, theme), [name, theme]);
  return <SvgXml aria-hidden height={width * 0.75} width={width} xml={xml} />;
});
