import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordValidationErrorEvent } from '@/services/analytics';
import { isSIP } from '@/services/fundUtils';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';
import { AutoGrowInput } from '@/ui/widgets/AutoGrowInput';
import { Chip } from '@/ui/widgets/QuickAddChip';
import { type Purchase, usePurchaseValue } from './purchase';

const ROUND_SUMS = [500, 1000, 1500];
/** "99,99,99,999" is far above any limit and still fits on the narrowest phone. */
const MOST_DIGITS = 9;
const SETTLED_MS = 1000;

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingHorizontal: DIMENS.padding },
  amount: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  chips: { flexDirection: 'row', gap: DIMENS.marginMedium, marginTop: DIMENS.margin },
  problem: { flexDirection: 'row', gap: DIMENS.mediumMargin, marginTop: DIMENS.margin },
  message: { flexShrink: 1 },
});

function Problem({ message, amount }: { message: string; amount: number }) {
  useEffect(() => {
    const timer = setTimeout(() => recordValidationErrorEvent({ extraInfo: { errorMessage: message } }), SETTLED_MS);
    return () => clearTimeout(timer);
  }, [message, amount]);
  return (
    <LiveRegion style={styles.problem}>
      <Icon name="error" size={24} type="error" />
      <TextView color={Color.Error} style={styles.message} type={TextType.Subtitle2}>
        {message}
      </TextView>
    </LiveRegion>
  );
}

export function AmountEntry({ purchase }: { purchase: Purchase }) {
  const navigation = useNavigation();
  const amount = usePurchaseValue(purchase, () => purchase.amount());
  const problem = usePurchaseValue(purchase, () => purchase.problem());
  const isSip = usePurchaseValue(purchase, () => isSIP(purchase.choice.type));
  const color = problem ? Color.Error : Color.Text1;
  const least = usePurchaseValue(purchase, ({ terms }) => (isSip ? terms.minSipAmount : terms.minAmount));

  const add = (sum: number) => {
    purchase.setAmount(purchase.amount() + sum);
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: `+ ${sum}` } });
  };
  return (
    <View style={styles.block}>
      <View style={styles.amount}>
        <TextView color={color} type={TextType.Headline5}>
          ₹
        </TextView>
        <AutoGrowInput
          accessibilityLabel="Investment amount"
          // After an order the form is rendered anew below the next screen, where Android would open the keyboard.
          autoFocus={navigation.isFocused()}
          color={color}
          holds="rupees"
          kind={isSip ? 'SIP' : 'Lumpsum'}
          maxLength={MOST_DIGITS}
          onChangeText={(text) => purchase.setAmount(Number(text))}
          placeholder="0.00"
          textType={TextType.Headline5}
          trackingData={{ extraInfo: { label: 'Investment Value' } }}
          value={String(amount)}
        />
      </View>
      {least > 0 ? (
        <TextView color={Color.Text3} type={TextType.Subtitle2}>
          {`Min investment ${rupees(least)}`}
        </TextView>
      ) : null}
      <View style={styles.chips}>
        {ROUND_SUMS.map((sum) => (
          <Chip key={sum} label={`+ ${sum}`} onPress={() => add(sum)} />
        ))}
      </View>
      {problem ? <Problem amount={amount} message={problem} /> : null}
    </View>
  );
}
