import { memo, useMemo } from 'react';
import { SvgXml } from 'react-native-svg';
import { useTheme } from '@/ui/theme/ThemeContext';
import { type DrawingName, drawingXml } from './drawingXml';

/** `Drawing` loads this file when a screen first shows a drawing. */
export default memo(function DrawingSvg({ name, width }: { name: DrawingName; width: number }) {
  const theme = useTheme();
  const xml = useMemo(() => drawingXml(name, theme), [name, theme]);
  return <SvgXml aria-hidden height={width * 0.75} width={width} xml={xml} />;
});
