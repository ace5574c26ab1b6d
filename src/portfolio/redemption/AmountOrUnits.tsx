import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { CheckBox, Icon, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { Selector02 } from '@/ui/widgets/Selector02';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';
import type { RedemptionMode } from './exitLoad';
import { conversionOf } from './redemptionEntry';
import type { RedemptionEntry } from './useRedemptionEntry';

const MODES: readonly RedemptionMode[] = ['amount', 'units'];
const NAMES = { amount: 'Amount', units: 'Units' };

const styles = StyleSheet.create({
  area: { alignItems: 'center', paddingHorizontal: DIMENS.padding, paddingVertical: DIMENS.margin },
  input: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginTop: DIMENS.largeMargin },
  message: { flexDirection: 'row', gap: DIMENS.mediumMargin, marginTop: DIMENS.smallMargin },
  text: { flexShrink: 1 },
  waitingModes: { width: 260, height: 40, borderRadius: 20 },
});

function Message({ text, color }: { text: string; color: ColorToken }) {
  if (!text) return null;
  return (
    <LiveRegion style={styles.message}>
      <Icon color={color} name="error" size={16} />
      <TextView color={color} style={styles.text} type={TextType.Tag}>
        {text}
      </TextView>
    </LiveRegion>
  );
}

export const AmountWaiting = () => (
  <View style={styles.area}>
    <Placeholder style={styles.waitingModes} />
    <View style={styles.input}>
      <TextPlaceholder type={TextType.Headline2} width={96} />
    </View>
  </View>
);

/** How much is to be sold: an amount, a number of units, or everything. */
export function AmountOrUnits({ entry, nav }: { entry: RedemptionEntry; nav: number | null | undefined }) {
  const { mode, text, messages } = entry;
  const color = messages.isHighlighted ? Color.Red3 : text ? Color.Text1 : Color.Text3;
  return (
    <View style={styles.area}>
      <Selector02
        boldFont={false}
        items={MODES.map((one) => NAMES[one])}
        minWidthOfItem={130}
        onSelect={(index) => entry.choose(MODES[index] ?? 'amount')}
        selecteIndex={MODES.indexOf(mode)}
        selectedColor={Color.BG5}
      />
      <View style={styles.input}>
        {mode === 'amount' ? <TextView type={TextType.Headline2}>₹</TextView> : null}
        <AutoGrowInput
          accessibilityLabel={mode === 'amount' ? 'Amount to redeem' : 'Units to redeem'}
          alignCursor={mode === 'amount' ? 'left' : undefined}
          autoFocus
          color={color}
          holds={mode === 'amount' ? 'rupeesAndPaise' : 'units'}
          key={mode}
          onBlur={entry.blur}
          onChangeText={entry.type}
          onFocus={entry.focus}
          placeholder={mode === 'amount' ? '0.00' : '0.000'}
          textType={TextType.Headline2}
          trackingData={{ extraInfo: { label: NAMES[mode] } }}
          value={text}
        />
        {mode === 'units' ? <TextView type={TextType.Tag}>units</TextView> : null}
      </View>
      <TextView color={Color.Text3} type={TextType.Action}>
        {conversionOf(text, mode, nav)}
      </TextView>
      <CheckBox
        label="Redeem all"
        onValueChange={entry.redeemAll}
        size={18}
        trackingData={{ extraInfo: { label: 'Redeem All' } }}
        type={4}
        value={entry.isAll}
      />
      <Message color={Color.Red3} text={messages.error} />
      <Message color={Color.Warning2} text={messages.warning} />
    </View>
  );
}
