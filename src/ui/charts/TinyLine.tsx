import { useMemo } from 'react';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Color, type ColorToken } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { plot } from './plot';
import type { ChartPoint } from './thinLine';

interface TinyLineProps {
  /** Oldest first; undefined while they are loading. With fewer than two points the space stays empty. */
  points: readonly ChartPoint[] | undefined;
  color?: ColorToken;
}

const SIZE = { width: 64, height: 24, stroke: 1.5 };

/** A small line that shows how a figure beside it has developed. Screen readers skip it and read only the figure. */
export function TinyLine({ points, color = Color.Success }: TinyLineProps) {
  const theme = useTheme();
  const [path] = useMemo(() => plot([points ?? []], SIZE).paths, [points]);
  if (!points) return <Placeholder style={{ width: SIZE.width, height: SIZE.height }} />;
  return (
    <View aria-hidden style={{ width: SIZE.width, height: SIZE.height }}>
      {path ? (
        <Svg height={SIZE.height} width={SIZE.width}>
          <Path d={path} fill="none" stroke={theme[color]} strokeLinecap="round" strokeWidth={SIZE.stroke} />
        </Svg>
      ) : null}
    </View>
  );
}
