import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { THEME } from '@/names/storageKeys';
import { deviceControl } from '@/platform/control';
import { setSystemTheme } from '@/platform/systemTheme';
import { retrieveData, storeData } from '@/services/storage';
import { ThemeContext, themeOf } from '@/ui/theme/ThemeContext';
import type { ThemeName } from '@/ui/theme/themeConfig';

/** Undefined if no theme was chosen or it can't be read. */
async function storedTheme(): Promise<ThemeName | undefined> {
  const stored = await retrieveData(THEME).catch(() => null);
  if (!stored) return undefined;
  return stored === 'light' ? 'light' : 'dark';
}

/** Keeps the chosen theme across starts. The theme is light until then, and if it can't be read. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [chosen, setChosen] = useState<ThemeName>();
  const name = chosen ?? 'light';

  useEffect(() => {
    storedTheme().then((stored) => setChosen((now) => stored ?? now ?? 'light'));
    return deviceControl.onCommand('theme', ({ theme }) => setChosen(theme));
  }, []);

  useEffect(() => {
    if (chosen) setSystemTheme(chosen);
  }, [chosen]);

  const toggleTheme = useCallback(async () => {
    const next = name === 'light' ? 'dark' : 'light';
    setChosen(next);
    await storeData(THEME, next);
  }, [name]);

  const theme = useMemo(() => themeOf(name, toggleTheme), [name, toggleTheme]);
  return <ThemeContext.Provider value={theme}>{children}</ThemeContext.Provider>;
}
