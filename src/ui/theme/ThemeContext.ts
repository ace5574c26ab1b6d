import { createContext, useContext } from 'react';
import { getThemeConfig, type ThemeColors, type ThemeName, type ThemeTable } from './themeConfig';

/** The colour of every token, read as `theme[Color.Primary]`, with the theme's name and its switch. */
export type Theme = ThemeColors & {
  readonly currentTheme: ThemeName;
  readonly toggleTheme: () => Promise<void>;
};

const noToggle = async () => undefined;

export function themeOf(table: ThemeTable, toggleTheme: () => Promise<void> = noToggle): Theme {
  return { ...getThemeConfig(table), currentTheme: table === 'light' ? 'light' : 'dark', toggleTheme };
}

export const ThemeContext = createContext<Theme>(themeOf('light'));

export const useTheme = () => useContext(ThemeContext);
