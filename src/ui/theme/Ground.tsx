import { type ReactNode, useMemo } from 'react';
import { ThemeContext, themeOf, useTheme } from './ThemeContext';

interface GroundProps {
  /** "night" for a ground that is dark in both themes, "light" for one that is light in both. */
  is: 'night' | 'light';
  children: ReactNode;
}

/** Gives what stands on a ground of its own the colours that fit it. */
export function Ground({ is, children }: GroundProps) {
  const { toggleTheme } = useTheme();
  const theme = useMemo(() => themeOf(is, toggleTheme), [is, toggleTheme]);
  return <ThemeContext.Provider value={theme}>{children}</ThemeContext.Provider>;
}
