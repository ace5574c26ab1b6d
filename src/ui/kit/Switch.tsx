import { Switch as PlatformSwitch, type SwitchProps as PlatformSwitchProps } from 'react-native';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface SwitchProps extends Pick<PlatformSwitchProps, 'accessibilityLabel' | 'disabled' | 'style' | 'testID'> {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
}

export function Switch({ value = false, ...rest }: SwitchProps) {
  const theme = useTheme();
  const off = theme[Color.SwitchBg1];
  const on = theme[Color.Primary];
  const knob = theme[Color.CtaText1];
  // The browser build names the colour of the knob in its "on" state apart.
  const browserOnly = { activeThumbColor: knob };
  return (
    <PlatformSwitch
      ios_backgroundColor={off}
      thumbColor={knob}
      trackColor={{ false: off, true: on }}
      value={value}
      {...browserOnly}
      {...rest}
    />
  );
}
