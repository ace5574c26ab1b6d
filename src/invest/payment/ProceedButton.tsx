import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

/** The foot of every section. The page records the press, with what it knows of the order. */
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

/** What speaks against a way to pay, for as long as it does. */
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
