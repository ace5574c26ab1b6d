import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { AmountText } from '@/services/numberFormat';
import { type Decimals, figureText, NO_FIGURE, readFigure, rupees, signOf } from '@/services/rupeeFormat';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { TEXT_STYLE } from '@/ui/theme/typography';

interface Look {
  type?: TextType;
  style?: StyleProp<TextStyle>;
}

interface OwnMoney extends Look {
  /** In rupees, below 0 for a loss. */
  sum?: AmountText;
  percent?: AmountText;
  /** Of the percentage; two unless told otherwise. */
  decimals?: Decimals;
  sumDecimals?: Decimals;
  /** Sets the bracket on a line of its own, where it is narrow. */
  isStacked?: boolean;
  rate?: never;
}

interface FundRate extends Look {
  /** In percent, below 0 for a loss. */
  rate: AmountText;
  /** Two unless told otherwise; "given" draws the text as it came. */
  decimals?: Decimals | 'given';
  /** Draws 0 as a gain, for the places that want it so. */
  isZeroGain?: boolean;
  sum?: never;
  percent?: never;
}

export type ChangeProps = OwnMoney | FundRate;

const COLORS = { '1': Color.Success, '0': Color.Text1, '-1': Color.Error } as const;
const SIGNS = { '1': '+ ', '0': '', '-1': '- ' } as const;

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });

/** "+ 14.21%" */
function signedPercent(value: number, decimals: Decimals) {
  return `${SIGNS[signOf(value, { decimals })]}${figureText(value, { decimals, grouped: false })}%`;
}

function Rate({ rate, type = TextType.Action, decimals = 2, isZeroGain = false, style }: FundRate) {
  const value = readFigure(rate);
  if (value === undefined) return <Missing style={style} type={type} />;
  const form = { decimals: decimals === 'given' ? { upTo: 10 } : decimals, grouped: false };
  const sign = signOf(value, form) || (isZeroGain ? 1 : 0);
  const text = decimals === 'given' ? String(rate) : (sign < 0 ? '-' : '') + figureText(value, form);
  return (
    <View style={styles.row}>
      {sign ? (
        <Icon color={COLORS[sign]} name={sign > 0 ? 'up' : 'down'} size={TEXT_STYLE[type].fontSize < 20 ? 8 : 12} />
      ) : null}
      <TextView color={COLORS[sign]} style={style} type={type}>
        {`${text}%`}
      </TextView>
    </View>
  );
}

const Missing = ({ type, style }: Look) => (
  <TextView color={Color.InactiveIcon} style={style} type={type}>
    {NO_FIGURE}
  </TextView>
);

function OwnChange(props: OwnMoney) {
  const { type = TextType.Action, style, decimals = 2, sumDecimals = 'paise', isStacked } = props;
  const [sum, percent] = [readFigure(props.sum), readFigure(props.percent)];
  if (sum === undefined && percent === undefined) return <Missing style={style} type={type} />;
  const sign = sum === undefined ? signOf(percent ?? 0, { decimals }) : signOf(sum, { decimals: sumDecimals });
  const rate = percent === undefined ? '' : signedPercent(percent, decimals);
  const text =
    sum === undefined
      ? rate
      : SIGNS[sign] + rupees(Math.abs(sum), { decimals: sumDecimals }) + (rate && `${isStacked ? '\n' : ' '}(${rate})`);
  return (
    <TextView color={COLORS[sign]} style={style} type={type}>
      {text}
    </TextView>
  );
}

/**
 * A gain or a loss, told by its sign as well as by its colour. Nothing is neither: no sign, the colour of the text.
 * What is not known shows "--".
 *
 * - Your own money changes by a `sum`, a `percent` or both: "+ ₹ 1,55,360 (+ 14.21%)", "- 3.03%".
 * - A fund changes by a `rate`: an arrow and "14.60%" or "-3.25%".
 */
export const Change = (props: ChangeProps) =>
  'rate' in props ? <Rate {...(props as FundRate)} /> : <OwnChange {...(props as OwnMoney)} />;
