import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { isSIP } from '@/services/fundUtils';
import { BottomBar, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useOfflineText } from '@/ui/widgets/useOfflineText';
import { isVirtualFolio } from '../cart';
import { ConsentRow } from './ConsentRow';
import { type Purchase, usePurchaseValue } from './purchase';
import type { InvestConsent } from './useInvestConsent';

interface Props {
  purchase: Purchase;
  consent: InvestConsent;
  /** The user's limits and account could not be loaded, so nothing may be bought. */
  isUnchecked: boolean;
  /** The last press is still being processed. */
  isWaiting: boolean;
  onRetry: () => void;
  onPress: () => void;
}

const HEIGHT = 60;
const HEIGHT_WITH_TEXT = 132;

/** The bar is higher if it shows the terms or an error above the button. */
export const barHeight = (isUnchecked: boolean, { isRequired }: InvestConsent): number =>
  isUnchecked || isRequired ? HEIGHT_WITH_TEXT : HEIGHT;

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'space-evenly', paddingHorizontal: DIMENS.padding },
  button: { margin: 0 },
});

function Unchecked({ onRetry }: Pick<Props, 'onRetry'>) {
  const offline = useOfflineText(onRetry);
  return (
    <TextView color={Color.Text2} type={TextType.Subtitle2}>
      {offline ?? 'We could not check your account, so you cannot invest right now.'}{' '}
      <TextView accessibilityRole="button" color={Color.Primary} onPress={onRetry} type={TextType.Action}>
        Try again
      </TextView>
    </TextView>
  );
}

function buttonLabel(purchase: Purchase): string {
  if (!isVirtualFolio(purchase.terms)) return 'Proceed to payment';
  return isSIP(purchase.choice.type) ? 'Create Virtual SIP' : 'Create Virtual Order';
}

export function ProceedBar({ purchase, consent, isUnchecked, isWaiting, onRetry, onPress }: Props) {
  const isReady = usePurchaseValue(purchase, () => !purchase.problem() && purchase.isOffered());
  const label = usePurchaseValue(purchase, buttonLabel);
  const height = barHeight(isUnchecked, consent);
  return (
    <BottomBar height={height}>
      <View style={styles.content}>
        {isUnchecked ? <Unchecked onRetry={onRetry} /> : consent.isRequired && <ConsentRow consent={consent} />}
        <Button
          disabled={!isReady || isUnchecked}
          isBusy={isWaiting}
          label={label}
          onPress={onPress}
          style={styles.button}
          trackCTAStatus
          trackPress={false}
        />
      </View>
    </BottomBar>
  );
}
