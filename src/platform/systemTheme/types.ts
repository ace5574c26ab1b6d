/**
 * Sets the theme of everything that the system draws for the app: bars, dialogs and web pages. The phone's own theme
 * does not matter.
 */
export type SetSystemTheme = (theme: 'light' | 'dark') => void;
