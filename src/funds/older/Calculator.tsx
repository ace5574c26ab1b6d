import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { calculateLumpsumFutureValue, calculateSipFutureValue, roundOffToX } from '@/services/futureValue';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import { Button, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { Selector } from '@/ui/widgets/Selector';
import { Slider } from '@/ui/widgets/Slider';
import type { YearlyReturn } from './returns';

interface Range {
  min: number;
  max: number;
  step: number;
}

/** The user's input: an index in `KINDS`, and an amount in rupees. */
export interface CalculatorInput {
  index: number;
  amount: number;
}

export const INITIAL_INPUT: CalculatorInput = { index: 0, amount: 5000 };

interface CalculatorProps {
  /** Kept by the caller, since the content of a sheet is mounted again when the user comes back from another screen. */
  input: CalculatorInput;
  onChange: (change: Partial<CalculatorInput>) => void;
  sip: Range;
  lumpsum: Range;
  returns: readonly YearlyReturn[];
  onDone: (type: InvestmentType, amount: number) => void;
}

const KINDS = [
  { type: InvestmentType.SIP_MF, name: 'Monthly SIP', label: 'A monthly SIP of', range: 'sip' },
  { type: InvestmentType.LUMPSUM_MF, name: 'Lumpsum', label: 'A lumpsum amount of', range: 'lumpsum' },
] as const;
const ROUNDED_TO = 500;

const styles = StyleSheet.create({
  page: { padding: DIMENS.padding, gap: DIMENS.margin },
  centred: { textAlign: 'center' },
  amount: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: DIMENS.smallMargin },
  columns: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  column: { flex: 1 },
  entry: { gap: DIMENS.smallMargin },
  bar: { height: 6, borderRadius: 3, overflow: 'hidden' },
  foot: { padding: DIMENS.mediumMargin },
});

const money = (amount: number) => `₹${RupeeFormatUtils.formatRupee(String(amount))}`;

/** The invested amount and its estimated value, for each period. */
function Returns({ returns, amount, isSip }: { returns: readonly YearlyReturn[]; amount: number; isSip: boolean }) {
  const theme = useTheme();
  const row = (texts: readonly string[], color: typeof Color.Text1 | typeof Color.Text3, type: TextType) => (
    <View style={styles.columns}>
      {texts.map((text, index) => (
        <TextView
          color={color}
          key={text + String(index)}
          style={[styles.column, index === 2 && styles.centred]}
          type={type}
        >
          {text}
        </TextView>
      ))}
    </View>
  );
  return (
    <>
      {row(['Time Period', 'Investment', 'Predicted return'], Color.Text3, TextType.Tag)}
      {returns.map(({ years, rate }) => {
        const invested = isSip ? years * 12 * amount : amount;
        const grown = (isSip ? calculateSipFutureValue : calculateLumpsumFutureValue)(amount, years, rate);
        const share = grown > 0 ? Math.min(100, (invested / grown) * 100) : 100;
        return (
          <View key={years} style={styles.entry}>
            {row(
              [`${years} ${years === 1 ? 'Year' : 'Years'}`, money(invested), money(grown)],
              Color.Text1,
              TextType.Headline4,
            )}
            <View style={[styles.bar, { backgroundColor: theme[Color.Success] }]}>
              <View style={[styles.bar, { width: `${share}%`, backgroundColor: theme[Color.BG28] }]} />
            </View>
          </View>
        );
      })}
    </>
  );
}

interface CalculatorSliderProps extends Range {
  label: string;
  amount: number;
  onAmount: (amount: number) => void;
}

/** An amount with a text field and a slider. A typed amount is rounded on blur. */
function CalculatorSlider({ label, amount, onAmount, min, max, step }: CalculatorSliderProps) {
  return (
    <>
      <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
        {label}
      </TextView>
      <View style={styles.amount}>
        <TextView type={TextType.Headline2}>₹</TextView>
        <AutoGrowInput
          accessibilityLabel={label}
          color={Color.Primary}
          holds="rupees"
          isUngrouped
          kind={label}
          onBlur={() => onAmount(roundOffToX(amount, ROUNDED_TO))}
          onChangeText={(text) => onAmount(Number(text))}
          textType={TextType.Headline0}
          value={String(amount)}
        />
      </View>
      <Slider accessibilityLabel={label} max={max} min={min} onChange={onAmount} step={step} value={amount} />
    </>
  );
}

/** Estimates what a SIP or a one-time investment grows to, from the fund's past returns. */
export function Calculator({ input, onChange, returns, onDone, ...ranges }: CalculatorProps) {
  const { index, amount } = input;
  const { type, label, range } = KINDS[index] ?? KINDS[0];
  return (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        <TextView type={TextType.Headline3}>Calculate Return</TextView>
        <Selector
          block
          items={KINDS.map(({ name }) => name)}
          onSelect={(next) => onChange({ index: next })}
          selecteIndex={index}
        />
        <CalculatorSlider
          {...ranges[range]}
          amount={amount}
          label={label}
          onAmount={(next) => onChange({ amount: next })}
        />
        <Returns amount={amount} isSip={type === InvestmentType.SIP_MF} returns={returns} />
      </ScrollView>
      <View style={styles.foot}>
        <Button label="Invest Now" onPress={() => onDone(type, amount)} />
      </View>
    </>
  );
}
