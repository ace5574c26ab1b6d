import { StatusBar } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { isLight } from './luminance';
import { useTheme } from './ThemeContext';

interface AppStatusBarProps {
  isAccent?: boolean;
  color?: ColorToken;
  /** A colour value; overrides `color`. */
  customColor?: string;
}

/**
 * Colours the system's status bar to match the screen. Put it first in the screen's container. Of several, the last one
 * rendered applies.
 */
export function AppStatusBar({ isAccent = false, color, customColor }: AppStatusBarProps) {
  const theme = useTheme();
  const background = customColor || theme[color ?? (isAccent ? Color.BG2 : Color.BG)];
  return <StatusBar backgroundColor={background} barStyle={isLight(background) ? 'dark-content' : 'light-content'} />;
}
