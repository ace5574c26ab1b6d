import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { isEcho } from './isEcho';
import { PRESS_DELAY_MS, PRESSED, RIPPLE } from './pressFeedback';

interface ChoiceRowProps {
  role: 'checkbox' | 'radio';
  label?: string;
  checked: boolean;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight },
});

/** A glyph and its label, pressed as one. */
export function ChoiceRow({
  role,
  label,
  checked,
  disabled = false,
  onPress,
  style,
  testID,
  children,
}: ChoiceRowProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole={role}
      android_ripple={{ ...RIPPLE, color: theme[Color.Border1] }}
      aria-checked={checked}
      disabled={disabled}
      onPress={(event) => isEcho(event) || onPress()}
      style={({ pressed }) => [styles.row, pressed && PRESSED, style]}
      testID={testID}
      unstable_pressDelay={PRESS_DELAY_MS}
    >
      {children}
    </Pressable>
  );
}
