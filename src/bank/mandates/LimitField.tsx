import { useState } from 'react';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils, wholeRupees } from '@/services/numberFormat';
import { Input } from '@/ui/kit';
import { TEXT_STYLE } from '@/ui/theme/typography';

interface Props {
  label: string;
  /** Whole rupees. */
  amount: number;
  problem: string | undefined;
  onChange: (amount: number) => void;
}

/** An amount in rupees. What is wrong with it is said once the field is left. */
export function LimitField({ label, amount, problem, onChange }: Props) {
  const [isFocused, setFocused] = useState(false);
  return (
    <Input
      accessibilityLabel={label}
      error={isFocused ? undefined : problem}
      keyboardType="number-pad"
      minHeight={46}
      onBlur={() => setFocused(false)}
      onChangeText={(text) => onChange(wholeRupees(text))}
      onFocus={() => setFocused(true)}
      style={TEXT_STYLE[TextType.Action]}
      value={`₹ ${amount ? NumberFormatUtils.convertAmountToIndianFormat(amount) : ''}`}
    />
  );
}
