import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface SpinnerProps {
  size?: 'small' | 'large';
  color?: ColorToken;
  /** For a spinner beside words that say what one waits for. */
  isSilent?: boolean;
  /** Stands there without turning: nothing is under way yet. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Turns while one waits; a screen reader says "Loading". */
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
