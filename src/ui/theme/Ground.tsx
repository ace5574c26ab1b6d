import { type ReactNode, useMemo } from 'react';
import { ThemeContext, themeOf, useTheme } from './ThemeContext';

interface GroundProps {
  /** "night" for a background that is dark in both themes, "light" for one that is light in both. */
  is: 'night' | 'light';
  children: ReactNode;
}

/** Gives its content theme colours that are readable on a background which does not follow the theme. */
export function Ground({ is, children }: GroundProps) {
  const { toggleTheme } = useTheme();
  const theme = useMemo(() => themeOf(is, toggleTheme), [is, toggleTheme]);
  return <ThemeContext.Provider value={theme}>{children}</ThemeContext.Provider>;
}
