import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PressArea, type PressAreaProps } from './PressArea';

export interface TouchableProps extends Omit<PressAreaProps, 'ripple'> {
  dark?: boolean;
  darkBackground?: boolean;
  /** Whether this choice is on; phones call it selected. */
  'aria-pressed'?: boolean;
}

const OPAQUE = { opacity: 1 };

/** Every button, be it a sign, a row or a text. */
export function Touchable({ dark = false, darkBackground = false, style, ...rest }: TouchableProps) {
  const theme = useTheme();
  // The one for dark grounds is transparent by itself.
  const ripple = darkBackground
    ? { color: '#44444444', alpha: 1 }
    : { color: theme[dark ? Color.ConrastBG2 : Color.Disabled] };
  return (
    <PressArea
      accessibilityRole="button"
      accessibilityState={{ selected: rest['aria-pressed'] }}
      ripple={ripple}
      {...rest}
      style={[style, OPAQUE]}
    />
  );
}
