import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PressArea } from './PressArea';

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

/** The row of a checkbox or radio button: icon and label are one control. */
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
    <PressArea
      accessibilityLabel={label}
      accessibilityRole={role}
      aria-checked={checked}
      disabled={disabled}
      onPress={() => onPress()}
      ripple={{ color: theme[Color.Border1] }}
      style={[styles.row, style]}
      testID={testID}
    >
      {children}
    </PressArea>
  );
}
