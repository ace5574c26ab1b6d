import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

/** The button below every payment method. The page records the press, since it knows the order. */
export function ProceedButton({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  return (
    <Button
      disabled={disabled}
      label="Proceed to payment"
      onPress={onPress}
      style={{ marginHorizontal: 0, marginTop: DIMENS.marginMedium }}
      trackCTAStatus
      trackPress={false}
    />
  );
}

/** A warning about a payment method, shown until the problem is over. */
export function TroubleLine({ text }: { text: string }) {
  usePollWhile(text !== '');
  if (!text) return null;
  return (
    <TextView
      accessibilityLiveRegion="polite"
      color={Color.Error}
      style={{ marginTop: DIMENS.mediumMargin }}
      type={TextType.Tag}
    >
      {text}
    </TextView>
  );
}
