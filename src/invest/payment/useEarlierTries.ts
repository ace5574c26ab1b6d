import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { PaymentMethods } from '@/names/enums';
import { whileSessionLasts } from '@/services/sessionSpan';
import { PaymentPageUtils } from './PaymentPageUtils';
import { findUntold, paymentUnderWay, settle } from './tries';
import type { OrderToPlace, PaymentParams } from './types';
import { atMostAMinute, UNCONFIRMED } from './useEnding';
import type { OrderNews } from './useOrderNews';

const EARLIER_TRY = {
  bought: 'You have already bought the same: you find it in your orders. To buy it once more, please proceed again.',
  inDoubt:
    'You were paying for the same when you were interrupted, and we have not heard of that payment yet. If your bank or your UPI app says that you have paid, please do not pay again. To buy it once more, please proceed again.',
};

/** Prevents that the user buys the same twice by mistake. */
export function useEarlierTries(
  { cart, origin }: Pick<OrderToPlace, 'cart' | 'origin'>,
  news: OrderNews,
  onStage: (stage: 'ordering' | 'confirming') => void,
) {
  const client = useApolloClient();
  /** Each page keeps its own, since the user may have left another page that found out the same. */
  const toldAt = useRef(performance.now());
  const items = PaymentPageUtils.getOrderItems(origin, cart);

  return {
    /** Whether the user was told that they have bought, or may have bought, the same. Another press buys it once more. */
    async tellIfBoughtBefore({ method }: PaymentParams): Promise<boolean> {
      // The user left while the app was finding out how a payment for the same had ended.
      const earlier = paymentUnderWay(items);
      if (earlier) {
        onStage('confirming');
        const ending = await atMostAMinute(earlier.ending);
        // Told here. What is still in flight would be told once more, and replace this message.
        if (ending.is === 'paid') await settle(earlier.task, true);
        // A user who now wants another day for the SIP, or to pay later, is not led to the success page, but reads below
        // that they have already bought the same.
        const isAsWanted = method !== PaymentMethods.PAY_LATER_WITH_MANDATE && earlier.sipDate === cart.sipDate;
        if (ending.is === 'inDoubt' || (ending.is === 'paid' && isAsWanted)) {
          await news.showEnding(ending.is === 'paid' ? ending : UNCONFIRMED);
          return true;
        }
      }
      const found = await whileSessionLasts(findUntold(client, items, toldAt.current));
      if (!found) {
        onStage('ordering');
        return false;
      }
      toldAt.current = performance.now();
      news.show(EARLIER_TRY[found]);
      return true;
    },
  };
}
