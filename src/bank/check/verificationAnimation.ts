import { Color, type ColorToken } from '@/names/colors';
import { animation, disc, drawn, keys, line } from '@/ui/illustrations/animated';
import type { Theme } from '@/ui/theme/ThemeContext';

// A bank building. A coin moves in during the check, and a tick shows the success.

const bank = (theme: Theme, wash: ColorToken): object[] => [
  drawn(theme, { fill: Color.BG2, stroke: Color.Icon }, line('44,48 80,24 116,48', true)),
  drawn(theme, { stroke: Color.Icon }, line('66,48 66,96'), line('80,48 80,96'), line('94,48 94,96')),
  drawn(theme, { fill: Color.BG5, stroke: Color.Icon }, line('52,48 108,48 108,96 52,96', true)),
  drawn(theme, { fill: Color.BG5, stroke: Color.Icon }, line('44,104 44,96 116,96 116,104', true)),
  drawn(theme, { stroke: Color.Border2 }, line('24,104 136,104')),
  drawn(theme, { fill: wash }, disc(80, 56, 48)),
];

export interface VerificationAnimations {
  opening: object;
  checking: object;
  success: object;
}

export function verificationAnimations(theme: Theme): VerificationAnimations {
  const payer = { groups: bank(theme, Color.BG27) };
  const coin = drawn(theme, { fill: Color.BG38, stroke: Color.Icon }, disc(24, 84, 8));
  const arrow = drawn(theme, { stroke: Color.Primary, width: 3 }, line('38,84 52,84'), line('46,78 52,84 46,90'));
  const written = keys('6 0', '18 100');
  const tick = drawn(theme, { stroke: Color.Success, width: 3, written }, line('108,86 114,92 125,79'));
  const seal = drawn(theme, { fill: Color.BG5, stroke: Color.Icon }, disc(116, 86, 16));
  return {
    opening: animation(15, { ...payer, opacity: keys('0 0', '14 100') }),
    checking: animation(
      50,
      {
        groups: [coin, arrow],
        shift: keys('0 -12 0', '12 0 0', '28 0 0', '44 18 0'),
        opacity: keys('0 0', '10 100', '32 100', '44 0'),
      },
      payer,
    ),
    success: animation(36, { groups: [tick, seal] }, { groups: bank(theme, Color.SuccessBG) }),
  };
}
