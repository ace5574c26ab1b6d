import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface SpinnerProps {
  size?: 'small' | 'large';
  color?: ColorToken;
  /** Hides the spinner from screen readers, for a spinner beside a text that says what is loading. */
  isSilent?: boolean;
  /** Draws the spinner without turning it, as while the user is still pulling a list to refresh it. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A loading indicator; screen readers say "Loading". */
export function Spinner({ size = 'small', color = Color.Primary, isSilent, isStill = false, style }: SpinnerProps) {
  const theme = useTheme();
  const isHidden = isSilent || isStill;
  return (
    <View aria-hidden={isHidden} style={style}>
      <ActivityIndicator
        accessibilityLabel={isHidden ? undefined : 'Loading'}
        animating={!isStill}
        color={theme[color]}
        hidesWhenStopped={false}
        size={size}
      />
    </View>
  );
}
