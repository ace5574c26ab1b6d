import type { SetSystemTheme } from './types';

/** The web pages in the app's frames follow its page, as on a phone, and not the theme of the browser. */
export const setSystemTheme: SetSystemTheme = (theme) => {
  document.documentElement.style.colorScheme = theme;
};
