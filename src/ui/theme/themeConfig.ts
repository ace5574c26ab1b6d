import type { ColorToken } from '@/names/colors';
import theme from './theme.json';

export type ThemeName = 'light' | 'dark';
/** "night" is for backgrounds that are dark in both themes. */
export type ThemeTable = ThemeName | 'night';
export type ThemeColors = Readonly<Record<ColorToken, string>>;

type Shades = { light: string; dark: string; night?: string };

const base = theme.base as Record<string, Shades>;
const tokens = theme.tokens as Record<ColorToken, string | Shades>;

const pick = (shades: Shades, table: ThemeTable) => shades[table] ?? shades.dark;

function build(table: ThemeTable): ThemeColors {
  return Object.fromEntries(
    Object.entries(tokens).map(([token, value]) => {
      const name = typeof value === 'string' ? value : pick(value, table);
      const shades = base[name];
      if (!shades) throw new Error(`The colour token ${token} points to "${name}", which has no shade.`);
      return [token, pick(shades, table)];
    }),
  ) as ThemeColors;
}

const tables = new Map<ThemeTable, ThemeColors>();

/** The colour of every token in one table. */
export function getThemeConfig(table: ThemeTable): ThemeColors {
  let colors = tables.get(table);
  if (!colors) {
    colors = build(table);
    tables.set(table, colors);
  }
  return colors;
}

/** The fixed palette: these colours do not follow the theme. */
export const COLORS = theme.COLORS;
