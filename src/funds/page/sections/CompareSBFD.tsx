import { type ComponentProps, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_PICKER_OPTION_SELECTED, EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { NumberFormatUtils } from '@/services/numberFormat';
import { rupees } from '@/services/rupeeFormat';
import { Columns } from '@/ui/charts/Columns';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { PillRow } from '@/ui/widgets/PillRow';
import { PopupMenu } from '@/ui/widgets/PopupMenu';
import { Slider } from '@/ui/widgets/Slider';
import { useFund } from '../FundContext';
import {
  DEFAULT_AMOUNT,
  DURATIONS,
  type Duration,
  earnings,
  MAX_AMOUNT,
  type Mode,
  ratesFor,
  typedRate,
} from './returnsComparison';

const MODES = ['Monthly SIP', 'Lumpsum'] as const;
const HEADER = 'CompareSBFD';
const MAX_SLIDER_RATE = 50;

const styles = StyleSheet.create({
  section: { gap: DIMENS.margin },
  frame: { borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8, paddingTop: DIMENS.marginMedium },
  legend: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin, paddingHorizontal: DIMENS.margin },
  dot: { width: 8, height: 8, borderRadius: 4 },
  sum: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    borderTopWidth: DIMENS.borderWidth,
    padding: DIMENS.margin,
  },
  part: { alignItems: 'center', gap: DIMENS.tinyMargin },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: DIMENS.margin },
  field: { minWidth: 88, height: DIMENS.smallButtonHeight, borderRadius: DIMENS.radius8, justifyContent: 'center' },
  mode: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.tinyMargin },
});

const inWords = (amount: number) =>
  `${amount < 0 ? '- ' : ''}₹ ${NumberFormatUtils.convertNumberToWord3(Math.abs(amount))}`;

function Sum({ invested, gain }: { invested: number; gain: number }) {
  const theme = useTheme();
  const isLoss = gain < 0;
  const part = (caption: string, amount: number, color?: ColorToken) => (
    <CaptionedValue caption={caption} color={color} style={styles.part} value={inWords(amount)} />
  );
  return (
    <View style={[styles.sum, { borderTopColor: theme[Color.Border1] }]}>
      {part('Invested', invested)}
      <TextView color={Color.Text3}>{isLoss ? '-' : '+'}</TextView>
      {isLoss ? part('Loss', -gain, Color.Error) : part('Profit', gain, Color.Success)}
      <TextView color={Color.Text3}>=</TextView>
      {part('Total', invested + gain)}
    </View>
  );
}

interface FieldProps {
  label: string;
  holds: ComponentProps<typeof AutoGrowInput>['holds'];
  text: string;
  /** Whether the field is emptied on focus, and shows the typed text without a format until blur. */
  clearsOnFocus?: boolean;
  /** The field's name in analytics. */
  name: string;
  onType: (text: string) => void;
}

function Field({ label, holds, text, clearsOnFocus = false, name, onType }: FieldProps) {
  const theme = useTheme();
  const [typed, setTyped] = useState<string>();
  return (
    <View style={[styles.field, { backgroundColor: theme[Color.InputBg] }]}>
      <AutoGrowInput
        accessibilityLabel={label}
        holds={holds}
        onBlur={() => setTyped(undefined)}
        onChangeText={(next) => {
          if (clearsOnFocus) setTyped(next);
          onType(next);
        }}
        onFocus={() => setTyped(clearsOnFocus ? '' : undefined)}
        placeholder={text}
        textType={TextType.Headline4}
        trackingData={{ extraInfo: { label: name } }}
        value={typed ?? text}
      />
    </View>
  );
}

interface ModeMenuProps {
  mode: Mode;
  onSelect: (mode: Mode) => void;
}

function ModeMenu({ mode, onSelect }: ModeMenuProps) {
  const { sipEnabled, lumpSumEnabled } = useFund();
  const isOffered = { 'Monthly SIP': sipEnabled, Lumpsum: lumpSumEnabled };
  const options = MODES.map((label) => ({
    label,
    icon: label === mode ? 'checkmark-fat' : undefined,
    disabled: isOffered[label] === false,
    onPress: () => {
      recordEvent({ eventName: EVENT_PICKER_OPTION_SELECTED, extraInfo: { header: HEADER, label } });
      onSelect(label);
    },
  }));
  return (
    <PopupMenu accessibilityLabel={`Kind of investment: ${mode}`} hangsFrom="left" options={options}>
      <View style={styles.mode}>
        <TextView color={Color.Primary} type={TextType.Tag}>
          {mode}
        </TextView>
        <Icon name="menu-down" size={16} type="active" />
      </View>
    </PopupMenu>
  );
}

/** Compares what an amount earns in a savings account, as a fixed deposit, in the fund's category and in this fund. */
export function CompareSBFD() {
  const theme = useTheme();
  const fund = useFund();
  const [mode, setMode] = useState<Mode>(fund.sipEnabled ? 'Monthly SIP' : 'Lumpsum');
  const [amount, setAmount] = useState(DEFAULT_AMOUNT);
  const [duration, setDuration] = useState<Duration>('5Y');
  const [chosenRate, setChosenRate] = useState<number>();
  const rates = ratesFor(fund, duration);
  const rate = chosenRate ?? rates.fund;

  const { sb, fd, inflation } = fund.collapsibleInfo?.compareSBFD ?? {};
  const { invested, gain } = earnings({ mode, amount, duration });
  const gainOf = (yearly: number | null | undefined) => (rate ? gain(yearly ?? 0) : 0);
  const isComputed = amount > 0 && rate !== 0;
  const columns = [
    { caption: 'Saving\na/c', value: gainOf(sb) },
    { caption: 'Fixed\ndeposit', value: gainOf(fd) },
    ...(rates.category || !isComputed ? [{ caption: 'Category\navg.', value: gainOf(rates.category) }] : []),
    { caption: rate === rates.fund ? 'This\nfund' : 'Mutual\nFund', value: gainOf(rate) },
  ];
  const inflationGain = gainOf(inflation);
  const highest = Math.max(inflationGain, ...columns.map(({ value }) => value));

  const choose = (next: Mode) => {
    setMode(next);
    if (next === 'Lumpsum' && mode === 'Monthly SIP' && amount * 12 > MAX_AMOUNT) setAmount(MAX_AMOUNT);
  };
  /** Phones keep the focus in the rate's field, which then goes on showing what was typed. */
  const replaceRate = (next?: number) => {
    Keyboard.dismiss();
    setChosenRate(next);
  };
  return (
    <View style={styles.section}>
      <View style={[styles.frame, { borderColor: theme[Color.Border1] }]}>
        <View style={styles.legend}>
          <View style={[styles.dot, { backgroundColor: theme[Color.Warning2] }]} />
          <TextView color={Color.Text3} type={TextType.Tag}>
            Inflation
          </TextView>
        </View>
        <Columns
          columns={columns.map((column) => ({
            ...column,
            figure: inWords(column.value),
            color: column.value === highest ? Color.Success : Color.Text2,
          }))}
          level={{ value: inflationGain, color: Color.Warning2 }}
        />
        <Sum gain={gainOf(rate)} invested={invested} />
      </View>
      <View>
        <View style={styles.row}>
          <View>
            <TextView color={Color.Text2} type={TextType.Body}>
              Investment
            </TextView>
            <ModeMenu mode={mode} onSelect={choose} />
          </View>
          <Field
            holds="rupees"
            label="Investment"
            name="amount"
            onType={(text) => setAmount(Math.min(Number(text), MAX_AMOUNT))}
            text={`₹ ${amount}`}
          />
        </View>
        <Slider
          accessibilityLabel="Investment"
          max={MAX_AMOUNT}
          min={1000}
          onChange={setAmount}
          step={1000}
          trackingData={{ extraInfo: { label: 'Amount Slider' } }}
          value={amount}
          valueText={rupees(amount)}
        />
      </View>
      <View>
        <View style={styles.row}>
          <TextView color={Color.Text2} type={TextType.Body}>
            Expected return rate
          </TextView>
          <Field
            holds="rupeesAndPaise"
            clearsOnFocus
            label="Expected return rate"
            name="interest"
            onType={(text) => setChosenRate(typedRate(text) ?? chosenRate)}
            text={`${rate.toFixed(2)}%`}
          />
        </View>
        <Slider
          accessibilityLabel="Expected return rate"
          max={MAX_SLIDER_RATE}
          onChange={replaceRate}
          permanentValue={rates.fund}
          trackingData={{ extraInfo: { label: 'Interest Slider' } }}
          value={rate}
          valueText={`${rate.toFixed(2)}%`}
        />
      </View>
      <View style={{ gap: DIMENS.marginMedium }}>
        <TextView color={Color.Text2} type={TextType.Body}>
          No. of Years
        </TextView>
        <PillRow
          layout="share"
          onPress={(index) => {
            setDuration(DURATIONS[index] ?? duration);
            replaceRate();
          }}
          pills={DURATIONS.map((label) => ({
            label,
            isSelected: label === duration,
            trackingData: { eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label, header: HEADER } },
          }))}
        />
      </View>
    </View>
  );
}
