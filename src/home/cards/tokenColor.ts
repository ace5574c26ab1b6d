import type { ColorToken } from '@/names/colors';
import type { Theme } from '@/ui/theme/ThemeContext';

/** The colour of a token that the server names; of the usual one where it names none that is known here. */
export const tokenColor = (theme: Theme, token: string | null | undefined, usual: ColorToken): string =>
  theme[(token || usual) as ColorToken] ?? theme[usual];
