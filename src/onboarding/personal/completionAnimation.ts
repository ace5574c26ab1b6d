import { Color } from '@/names/colors';
import { animation, disc, drawn, keys, line } from '@/ui/illustrations/animated';
import type { Theme } from '@/ui/theme/ThemeContext';

/** An index card is written line by line, and signed off with a tick: 84 frames. */
export function completionAnimation(theme: Theme): object {
  const writing = (points: string, from: number) =>
    drawn(theme, { stroke: Color.Border2, written: keys(`${from} 0`, `${from + 14} 100`) }, line(points));
  const tick = drawn(
    theme,
    { stroke: Color.Success, width: 3, written: keys('58 0', '72 100') },
    line('94,86 102,94 118,76'),
  );
  const card = [
    drawn(theme, { fill: Color.BG5, stroke: Color.Icon }, line('44,28 116,28 116,104 44,104', true)),
    drawn(theme, { stroke: Color.Border2 }, line('24,104 136,104')),
    drawn(theme, { fill: Color.SuccessBG }, disc(80, 56, 48)),
  ];
  return animation(
    84,
    { groups: [tick, writing('56,44 104,44', 10), writing('56,58 104,58', 24), writing('56,72 88,72', 38)] },
    { groups: card, opacity: keys('0 0', '10 100') },
  );
}
