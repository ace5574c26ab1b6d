import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { VirtualOrderType } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { isSIP } from '@/services/fundUtils';
import { type Purchase, pressDetails } from '../form/purchase';
import { usePracticeSending } from './usePracticeSending';

/** Buys with practice money: without terms, further steps or payment. `reload` refetches the remaining balance. */
export function usePracticeOrder(purchase: Purchase, reload: () => unknown) {
  const navigation = useNavigation();
  const { send, stage } = usePracticeSending();

  const place = async () => {
    const label = isSIP(purchase.choice.type) ? 'Create Virtual SIP' : 'Create Virtual Order';
    recordEvent({
      eventName: EVENT_BUTTON_CLICKED,
      extraInfo: { label, ...pressDetails(purchase), isVirtualInvestment: 1 },
    });
    const { type, ...decided } = purchase.decision();
    const input = {
      productId: purchase.terms.productId,
      orderType: isSIP(type) ? VirtualOrderType.SIP_ORDER : VirtualOrderType.LUMPSUM_ORDER,
      ...decided,
    };
    const outcome = await send(purchase.terms.name, input);
    // Part of the balance may have been spent on another device.
    if (outcome === 'notPlaced') reload();
    if (outcome !== 'placed') return;
    navigation.whenFocused(() => navigation.push(RouteNames.ORDER_PLACED_ROUTE, { isVirtualInvestment: 1 }));
  };
  return { place, stage };
}
