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
  /** Decimals of the percentage; two by default. */
  decimals?: Decimals;
  sumDecimals?: Decimals;
  /** Puts the percentage in brackets on a line of its own, for narrow places. */
  isStacked?: boolean;
  rate?: never;
}

interface FundRate extends Look {
  /** In percent, below 0 for a loss. */
  rate: AmountText;
  /** Two by default; "given" shows the text unchanged. */
  decimals?: Decimals | 'given';
  /** Shows 0 as a gain. */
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
 * A gain or a loss, marked by its sign as well as its colour. Zero has no sign and the colour of text; a missing value
 * shows "--".
 * - For the user's own money pass a `sum`, a `percent` or both: "+ ₹ 1,55,360 (+ 14.21%)", "- 3.03%".
 * - For the return of a fund pass a `rate`: an arrow and "14.60%" or "-3.25%".
 */
export const Change = (props: ChangeProps) =>
  'rate' in props ? <Rate {...(props as FundRate)} /> : <OwnChange {...(props as OwnMoney)} />;
