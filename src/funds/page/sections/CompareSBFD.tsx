import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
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
  DURATIONS,
  type Duration,
  earnings,
  MOST,
  type Mode,
  ratesFor,
  typedRate,
  USUAL_AMOUNT,
} from './returnsComparison';

const MODES = ['Monthly SIP', 'Lumpsum'] as const;
const HEADER = 'CompareSBFD';
const HIGHEST_SLID_RATE = 50;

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
  /** Typing begins anew, and what was typed stays as it is until the field is left. */
  isRetyped?: boolean;
  /** Told of each change, in reports. */
  name: string;
  onType: (text: string) => void;
}

function Field({ label, holds, text, isRetyped = false, name, onType }: FieldProps) {
  const theme = useTheme();
  const [typed, setTyped] = useState<string>();
  return (
    <View style={[styles.field, { backgroundColor: theme[Color.InputBg] }]}>
      <AutoGrowInput
        accessibilityLabel={label}
        holds={holds}
        onBlur={() => setTyped(undefined)}
        onChangeText={(next) => {
          if (isRetyped) setTyped(next);
          onType(next);
        }}
        onFocus={() => setTyped(isRetyped ? '' : undefined)}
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

/** What an amount would have earned in a savings account, as a deposit, in the category and in this fund. */
export function CompareSBFD() {
  const theme = useTheme();
  const fund = useFund();
  const [mode, setMode] = useState<Mode>(fund.sipEnabled ? 'Monthly SIP' : 'Lumpsum');
  const [amount, setAmount] = useState(USUAL_AMOUNT);
  const [duration, setDuration] = useState<Duration>('5Y');
  const [ownRate, setOwnRate] = useState<number>();
  const rates = ratesFor(fund, duration);
  const rate = ownRate ?? rates.fund;

  const { sb, fd, inflation } = fund.collapsibleInfo?.compareSBFD ?? {};
  const { invested, gain } = earnings({ mode, amount, duration });
  const gainOf = (yearly: number | null | undefined) => (rate ? gain(yearly ?? 0) : 0);
  const isComputed = amount > 0 && rate !== 0;
  const places = [
    { caption: 'Saving\na/c', value: gainOf(sb) },
    { caption: 'Fixed\ndeposit', value: gainOf(fd) },
    ...(rates.category || !isComputed ? [{ caption: 'Category\navg.', value: gainOf(rates.category) }] : []),
    { caption: rate === rates.fund ? 'This\nfund' : 'Mutual\nFund', value: gainOf(rate) },
  ];
  const level = gainOf(inflation);
  const most = Math.max(level, ...places.map(({ value }) => value));

  const choose = (next: Mode) => {
    setMode(next);
    if (next === 'Lumpsum' && mode === 'Monthly SIP' && amount * 12 > MOST) setAmount(MOST);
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
          columns={places.map((place) => ({
            ...place,
            figure: inWords(place.value),
            color: place.value === most ? Color.Success : Color.Text2,
          }))}
          level={{ value: level, color: Color.Warning2 }}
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
            onType={(text) => setAmount(Math.min(Number(text), MOST))}
            text={rupees(amount)}
          />
        </View>
        <Slider
          accessibilityLabel="Investment"
          max={MOST}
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
            isRetyped
            label="Expected return rate"
            name="interest"
            onType={(text) => setOwnRate(typedRate(text) ?? ownRate)}
            text={`${rate.toFixed(2)}%`}
          />
        </View>
        <Slider
          accessibilityLabel="Expected return rate"
          max={HIGHEST_SLID_RATE}
          onChange={setOwnRate}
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
          onPress={(place) => {
            setDuration(DURATIONS[place] ?? duration);
            setOwnRate(undefined);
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
