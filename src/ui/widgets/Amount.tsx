import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { AmountText } from '@/services/numberFormat';
import { type RupeeForm, readFigure, rupees } from '@/services/rupeeFormat';
import { TextView, type TextViewProps } from '@/ui/kit/TextView';

export interface AmountProps extends Omit<TextViewProps, 'children'>, RupeeForm {
  /** Nothing, or a text that is no amount, shows "--". */
  value: AmountText;
}

/**
 * A sum of money on its own: "₹ 12,48,360". A gain or a loss is a `Change`; inside a sentence take `rupees` of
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
