import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { THEME } from '@/names/storageKeys';
import { deviceControl } from '@/platform/control';
import { retrieveData, storeData } from '@/services/storage';
import { ThemeContext, themeOf } from '@/ui/theme/ThemeContext';
import type { ThemeName } from '@/ui/theme/themeConfig';

/** Keeps the chosen theme across starts; a failed read leaves the light one. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [name, setName] = useState<ThemeName>('light');

  useEffect(() => {
    retrieveData(THEME)
      .then((stored) => stored && setName(stored === 'light' ? 'light' : 'dark'))
      .catch(() => undefined);
    return deviceControl.onCommand('theme', ({ theme }) => setName(theme));
  }, []);

  const toggleTheme = useCallback(async () => {
    const next = name === 'light' ? 'dark' : 'light';
    setName(next);
    await storeData(THEME, next);
  }, [name]);

  const theme = useMemo(() => themeOf(name, toggleTheme), [name, toggleTheme]);
  return <ThemeContext.Provider value={theme}>{children}</ThemeContext.Provider>;
}
