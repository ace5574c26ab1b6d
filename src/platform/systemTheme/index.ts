import { Appearance } from 'react-native';
import type { SetSystemTheme } from './types';

export const setSystemTheme: SetSystemTheme = (theme) => Appearance.setColorScheme(theme);
