import type { SetSystemTheme } from './types';

/** A browser draws nothing of its own around the app. */
export const setSystemTheme: SetSystemTheme = () => undefined;
