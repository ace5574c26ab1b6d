import { expect, test } from 'vitest';
import type { ColorToken } from '@/names/colors';
import { channelsOf, luminance } from './luminance';
import pairs from './pairs.json';
import { COLORS, getThemeConfig, type ThemeTable } from './themeConfig';

/** The lowest contrast ratio allowed. "large" is text from 24, or from 19 in bold; "off" is a disabled control. */
const LEAST: Record<string, number> = { text: 4.5, large: 3, icon: 3, off: 3 };

interface Pair {
  as: string;
  front: string[];
  on: string[];
  in?: string[];
  why: string;
}

function colorOf(name: string, table: ThemeTable): string {
  if (name.startsWith('#')) return name;
  if (name.startsWith('COLORS.')) return COLORS[name.slice(7) as keyof typeof COLORS];
  return getThemeConfig(table)[name as ColorToken];
}

/** "BG37@0.7/BG35" is BG37 at 70 % over BG35. */
function paint(layers: string, table: ThemeTable): number[] {
  const [top = '', ...under] = layers.split('/');
  const [name = '', fade = '1'] = top.split('@');
  const [red = 0, green = 0, blue = 0, opacity = 255] = channelsOf(colorOf(name, table));
  const alpha = (opacity / 255) * Number(fade);
  if (alpha === 1) return [red, green, blue];
  const below = paint(under.join('/'), table);
  return [red, green, blue].map((channel, index) => channel * alpha + (below[index] ?? 0) * (1 - alpha));
}

function contrast(front: string, ground: string, table: ThemeTable): number {
  const lights = [luminance(paint(`${front}/${ground}`, table)), luminance(paint(ground, table))];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

test('every text, icon and control stands out from its ground', () => {
  const faint = (pairs as Pair[]).flatMap(({ as, front, on, in: tables = ['light', 'dark'], why }) =>
    tables.flatMap((table) =>
      on.flatMap((ground) =>
        front
          .map((name) => ({ name, ratio: contrast(name, ground, table as ThemeTable) }))
          .filter(({ ratio }) => !(ratio >= (LEAST[as] ?? Number.POSITIVE_INFINITY)))
          .map(({ name, ratio }) => `${ratio.toFixed(2)} ${table}: ${name} on ${ground} (${as}: ${why})`),
      ),
    ),
  );
  expect(faint).toEqual([]);
});
