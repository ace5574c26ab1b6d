import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PressArea, type PressAreaProps } from './PressArea';

export interface TouchableProps extends Omit<PressAreaProps, 'ripple'> {
  dark?: boolean;
  darkBackground?: boolean;
  /** Whether this option is on; screen readers on phones say "selected". */
  'aria-pressed'?: boolean;
}

const OPAQUE = { opacity: 1 };

/** Every button, whether it shows an icon, a row or a text. For other things that can be pressed use `PressArea`. */
export function Touchable({ dark = false, darkBackground = false, style, ...rest }: TouchableProps) {
  const theme = useTheme();
  // The colour for dark backgrounds is transparent already.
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
