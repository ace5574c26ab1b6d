import { useApolloClient } from '@apollo/client/react';
import type { InFlightTask } from '@/app/inFlight/inFlight';
import { waitUntilKnown } from '@/app/messages/toastUntilKnown';
import { useNavigation } from '@/app/navigation/useNavigation';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import { renewOrders } from '../renewOrders';
import { NOT_PAID, ORDER_PLACED, outcomeOf, type PaymentOutcome, settle, untold } from './interruptedPayments';
import { PaymentPageUtils } from './PaymentPageUtils';
import { paymentComplaint } from './paymentComplaint';
import type { Purchase } from './types';

export const UNKNOWN_ORDER =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

/** Nobody who looks away for a moment should miss a doubt and pay again. */
export const DOUBT_MS = 30_000;

/**
 * Tells whoever has left the payment what came of it, and the list of orders that they may be looking at. They may be
 * buying something else by now, so it names the order.
 */
export function useOrderNews({ cart, origin }: Pick<Purchase, 'cart' | 'origin'>) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const ifAway = (tell: () => void) =>
    navigation.ifAway(() => {
      tell();
      renewOrders(client);
    });
  const say = (text: string, duration?: number) => {
    paymentComplaint.note({ of: cart.begunAt, text });
    PaymentPageUtils.showErrorBanner(text, theme, duration);
  };
  /** What was said of this purchase before is over once it is being paid. */
  const takeBack = () => {
    if (paymentComplaint.last()?.of === cart.begunAt) paymentComplaint.takeBack();
  };
  const tellPlaced = () => {
    takeBack();
    ifAway(() => toast.show({ text: named(ORDER_PLACED), type: 'success', duration: 8000 }));
  };
  const named = (text: string) => `${PaymentPageUtils.nameOfOrder(cart, origin)}: ${text}`;
  return {
    /** For whoever is on the page. */
    say,
    /** Whoever is on the page hears it, too, and may still read it beside their next purchase. */
    complain(text: string, duration?: number) {
      say(named(text), duration);
      ifAway(() => undefined);
    },
    takeBack,
    tellPlaced,
    /** What was said last is a doubt about this payment, and ends as soon as the server has heard of it. */
    async waitUntilKnown(task: InFlightTask<'payment'>): Promise<void> {
      let heard = 'unknown' as PaymentOutcome;
      const isKnown = async () => {
        heard = await outcomeOf(client, task);
        return heard === 'paid' || heard === 'refused';
      };
      const complaint = paymentComplaint.last();
      if (!complaint) return;
      complaint.isDoubt = true;
      if (!(await waitUntilKnown(complaint.text, isKnown))) return;
      if (!(await untold(task))) return;
      await settle(task, heard === 'paid');
      if (heard === 'paid') tellPlaced();
      else {
        renewOrders(client);
        say(named(NOT_PAID));
      }
    },
    tell: (text: string) => ifAway(() => say(named(text))),
    /** Whoever has left reads that nobody knows whether the order has arrived, until it is known. */
    async tellUnknown(isKnown: () => Promise<boolean>): Promise<void> {
      ifAway(() => say(named(UNKNOWN_ORDER), DOUBT_MS));
      await waitUntilKnown(named(UNKNOWN_ORDER), isKnown);
    },
  };
}
