import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Input } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';

const HEIGHT = 46;

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEIGHT,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius4,
  },
});

interface Props {
  label: string;
  /** Whole rupees. */
  amount: number;
  problem: string | undefined;
  onChange: (amount: number) => void;
}

/** A field for an amount in rupees. It shows an error only after it is left. */
export function LimitField({ label, amount, problem, onChange }: Props) {
  const theme = useTheme();
  const [isFocused, setFocused] = useState(false);
  const error = isFocused ? undefined : problem;
  return (
    <View>
      <Input
        accessibilityLabel={label}
        error={error}
        holds="rupees"
        minHeight={HEIGHT}
        onBlur={() => setFocused(false)}
        onChangeText={(text) => onChange(Number(text))}
        onFocus={() => setFocused(true)}
        selectTextOnFocus
        style={TEXT_STYLE[TextType.Action]}
        value={`₹ ${amount || ''}`}
      />
      {error ? <View pointerEvents="none" style={[styles.frame, { borderColor: theme[Color.Error] }]} /> : null}
    </View>
  );
}
