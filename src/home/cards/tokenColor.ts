import type { ColorToken } from '@/names/colors';
import type { Theme } from '@/ui/theme/ThemeContext';

/** The colour of a token that the server names, or of `fallback` if it names none or one that this version lacks. */
export const tokenColor = (theme: Theme, token: string | null | undefined, fallback: ColorToken): string =>
  theme[(token || fallback) as ColorToken] ?? theme[fallback];
