import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { figureText, NO_FIGURE, signOf } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';

interface XirrProps {
  /** Percent a year. */
  value: number | null | undefined;
  type?: TextType;
}

const COLORS = { '1': Color.Success, '0': Color.Text1, '-1': Color.Error } as const;
const FORM = { decimals: { upTo: 2 }, grouped: false } as const;

/** The yearly return: "11.48%", "-3.2%", or "--" if the investment is too young to have one. */
export function Xirr({ value, type = TextType.Action }: XirrProps) {
  const isKnown = value !== null && value !== undefined;
  const sign = isKnown ? signOf(value, FORM) : 0;
  return (
    <TextView color={isKnown ? COLORS[sign] : Color.InactiveIcon} type={type}>
      {isKnown ? `${sign < 0 ? '-' : ''}${figureText(value, FORM)}%` : NO_FIGURE}
    </TextView>
  );
}
