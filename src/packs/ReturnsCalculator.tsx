import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PackInfo } from '@/invest/packs/PacksFlowInvestmentDetailsScreenUtils';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { Slider } from '@/ui/widgets/Slider';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';
import { type Amounts, DEFAULT_RETURNS, estimate, type Kind, MAX_AMOUNT } from './packRules';

interface ReturnsCalculatorProps {
  /** Undefined while the pack is loading. */
  packInfo?: PackInfo;
  amounts: Amounts;
  onAmount: (kind: Kind, amount: number) => void;
}

const STEP = 1000;
// Misspelt, but analytics reports rely on it.
const AMOUNT_LABEL = 'Investement Amount';
const KINDS = [
  { kind: 'sip', name: 'Monthly SIP', label: 'Monthly SIP' },
  { kind: 'lumpSum', name: 'One time', label: 'One Time' },
] as const;

const styles = StyleSheet.create({
  section: { padding: DIMENS.margin, paddingTop: DIMENS.largeMargin, gap: DIMENS.marginMedium },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: DIMENS.margin },
  field: { minWidth: 88, borderBottomWidth: DIMENS.borderWidth },
  pills: { flexDirection: 'row', gap: DIMENS.marginMedium, marginVertical: DIMENS.mediumMargin },
  pill: {
    flex: 1,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    borderWidth: DIMENS.borderWidth,
    overflow: 'hidden',
  },
});

interface PillProps {
  of: (typeof KINDS)[number];
  isChosen: boolean;
  isOffered: boolean;
  onPress: () => void;
}

function Pill({ of: { name, label }, isChosen, isOffered, onPress }: PillProps) {
  const theme = useTheme();
  const colors = isChosen
    ? { backgroundColor: theme[Color.BG28], borderColor: theme[Color.BG28] }
    : { backgroundColor: theme[Color.BG], borderColor: theme[Color.Border1] };
  return (
    <TouchableV2
      accessibilityRole="radio"
      aria-checked={isChosen}
      disabled={!isOffered}
      onPress={onPress}
      style={[styles.pill, colors, !isOffered && { opacity: 0.5 }]}
      trackingData={{ eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label } }}
    >
      <TextView color={isChosen ? Color.ContrastText : Color.Text18} type={TextType.Action}>
        {name}
      </TextView>
    </TouchableV2>
  );
}

/** Estimates what an amount grows to in some years, if the pack's past returns continue. */
export function ReturnsCalculator({ packInfo, amounts, onAmount }: ReturnsCalculatorProps) {
  const theme = useTheme();
  const [chosen, setChosen] = useState<Kind>();
  const [years, setYears] = useState(5);
  // Nearly every pack offers a SIP. An amount that the user enters while the pack is loading counts for that.
  const kind = chosen ?? (packInfo && !packInfo.sip.enabled ? 'lumpSum' : 'sip');
  const amount = amounts[kind];
  const setAmount = (next: number) => onAmount(kind, next);
  const value = estimate({ kind, amount, years, returns: packInfo?.returns });
  return (
    <View style={styles.section}>
      <TextView accessibilityRole="header" type={TextType.Headline4}>
        Returns Calculator
      </TextView>
      <View style={styles.row}>
        <TextView type={TextType.Body}>Investment Amount</TextView>
        <View style={[styles.field, { borderBottomColor: theme[Color.Border2] }]}>
          <AutoGrowInput
            accessibilityLabel="Investment Amount"
            alignCursor="left"
            holds="rupees"
            kind={kind}
            onChangeText={(text) => setAmount(Math.min(MAX_AMOUNT, Number(text)))}
            placeholder="0.00"
            textType={TextType.Headline4}
            trackingData={{ extraInfo: { label: AMOUNT_LABEL } }}
            value={`₹ ${amount}`}
          />
        </View>
      </View>
      <Slider
        accessibilityLabel="Investment Amount"
        max={MAX_AMOUNT}
        min={STEP}
        onChange={setAmount}
        step={STEP}
        trackingData={{ extraInfo: { label: AMOUNT_LABEL } }}
        value={amount}
      />
      <View style={styles.row}>
        <TextView type={TextType.Body}>No. of years</TextView>
        <TextView type={TextType.Headline4}>{years}</TextView>
      </View>
      <Slider
        accessibilityLabel="No. of years"
        max={30}
        min={1}
        onChange={setYears}
        step={1}
        trackingData={{ extraInfo: { label: 'Number of years' } }}
        value={years}
      />
      <View accessibilityRole="radiogroup" style={styles.pills}>
        {KINDS.map((one) => (
          <Pill
            isChosen={one.kind === kind}
            isOffered={packInfo?.[one.kind].enabled ?? false}
            key={one.kind}
            of={one}
            onPress={() => setChosen(one.kind)}
          />
        ))}
      </View>
      <Divider />
      <View style={styles.row}>
        <View>
          <TextView type={TextType.Action}>Estimated Value</TextView>
          <TextView color={Color.Text3} type={TextType.Tag}>
            {packInfo && !packInfo.returns ? `(at ${DEFAULT_RETURNS}% a year)` : '(as per historical returns)'}
          </TextView>
        </View>
        <TextView type={TextType.Headline2}>{`₹ ${NumberFormatUtils.convertNumberToWord3(value)}`}</TextView>
      </View>
    </View>
  );
}
