/** What the system draws for the app takes this theme, whatever the phone's own is: its bars, dialogs and web pages. */
export type SetSystemTheme = (theme: 'light' | 'dark') => void;
