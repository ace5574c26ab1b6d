import { StatusBar } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { isLight } from './luminance';
import { useTheme } from './ThemeContext';

interface AppStatusBarProps {
  isAccent?: boolean;
  color?: ColorToken;
  /** A colour value; wins over the token. */
  customColor?: string;
}

/** Stands first in a screen's container; the last one drawn wins. */
export function AppStatusBar({ isAccent = false, color, customColor }: AppStatusBarProps) {
  const theme = useTheme();
  const background = customColor || theme[color ?? (isAccent ? Color.BG2 : Color.BG)];
  return <StatusBar backgroundColor={background} barStyle={isLight(background) ? 'dark-content' : 'light-content'} />;
}
