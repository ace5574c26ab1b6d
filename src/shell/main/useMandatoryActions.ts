import { useEffect, useRef, useState } from 'react';
import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type ActionCard, MandatoryActionsEvent } from '@/home/feed/events';
import { MandatoryActionsUtils } from '@/home/feed/mandatoryActions';
import { isPhoneVerified } from '@/services/verifiedPhone';

/**
 * Handles cards that ask for a missing step. The first one that is seen is counted. Before a pressed one opens, the
 * user must have verified a phone number.
 */
export function useMandatoryActions(isFocused: boolean) {
  const navigation = useNavigation();
  const hasCounted = useRef(false);
  const [isPhoneAsked, setPhoneAsked] = useState(false);

  useEffect(() => {
    if (!isFocused) return undefined;
    const follow = async ({ cta, nextScreen, data }: ActionCard) => {
      if (!(await isPhoneVerified())) setPhoneAsked(true);
      else if (cta) await onCardClicked(navigation, cta.target, nextScreen, data);
    };
    return MandatoryActionsEvent.onChanged((message) => {
      if (message.type === 'clicked') {
        if (message.cardData) follow(message.cardData).catch(console.debug);
      } else if (message.visible && !hasCounted.current) {
        hasCounted.current = true;
        MandatoryActionsUtils.updateActionViewedCountByKey(message.key).catch(console.debug);
      }
    });
  }, [isFocused, navigation]);

  return { isPhoneAsked, settle: () => setPhoneAsked(false) };
}
