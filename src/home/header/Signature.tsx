import { useEffect, useState } from 'react';
import Svg, { Path } from 'react-native-svg';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

/** Slightly more than the length of the signature's path. */
const LENGTH = 80;
const WRITING_MS = 1800;

/** A signature on a line, in place of a photo. With `isPlaying` it is written once; otherwise it is shown complete. */
export function Signature({ size, isPlaying }: { size: number; isPlaying: boolean }) {
  const theme = useTheme();
  const [written, setWritten] = useState(1);

  useEffect(() => {
    if (!isPlaying) return setWritten(1);
    const startTime = Date.now();
    let frame = requestAnimationFrame(function next() {
      const progress = Math.min(1, (Date.now() - startTime) / WRITING_MS);
      setWritten(progress);
      if (progress < 1) frame = requestAnimationFrame(next);
    });
    return () => cancelAnimationFrame(frame);
  }, [isPlaying]);

  return (
    <Svg aria-hidden height={size} viewBox="0 0 38 38" width={size}>
      <Path
        d="M9 22C10 15 13 11 14 12.500S11 22 12.500 22.500S17 15 18.500 15.500S17.500 22 19 22S21.500 17 22.500 17.500S22.500 21.500 24 21.500S26.500 19 29 20"
        fill="none"
        stroke={theme[Color.Primary]}
        strokeDasharray={written < 1 ? [LENGTH * written, LENGTH * 2] : undefined}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={2.2}
      />
      <Path d="M9 27.500H29" stroke={theme[Color.Border2]} strokeLinecap="round" strokeWidth={1.5} />
    </Svg>
  );
}
