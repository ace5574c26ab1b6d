import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { AmountText } from '@/services/numberFormat';
import { type RupeeForm, readFigure, rupees } from '@/services/rupeeFormat';
import { TextView, type TextViewProps } from '@/ui/kit/TextView';

export interface AmountProps extends Omit<TextViewProps, 'children'>, RupeeForm {
  /** Without a valid amount "--" is shown. */
  value: AmountText;
}

/**
 * An amount of money: "₹ 12,48,360". For a gain or a loss use `Change`, and inside a sentence `rupees` of
 * `services/rupeeFormat`.
 */
export function Amount({ value, decimals, grouped, tight, type = TextType.Action, color, ...rest }: AmountProps) {
  const isKnown = readFigure(value) !== undefined;
  return (
    <TextView {...rest} color={isKnown ? color : Color.InactiveIcon} type={type}>
      {rupees(value, { decimals, grouped, tight })}
    </TextView>
  );
}
