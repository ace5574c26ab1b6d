import { useApolloClient } from '@apollo/client/react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import { renewOrders } from '../renewOrders';
import { ORDER_PLACED } from './interruptedPayments';
import { purchaseOf } from './orderOutcome';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { OrderToPlace } from './types';

export const UNKNOWN_ORDER =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

/** A message that an outcome is unknown stays long, so that no user misses it and pays again. */
export const UNKNOWN_MS = 30_000;

/** The last message, unless that says that the outcome of a payment is unknown. */
let lastUnpaid: unknown;

/** A user who now pays an order on a web page must not read beside it that nothing was debited. */
export const dismissUnpaid = () => toast.dismiss(lastUnpaid);

/**
 * Messages about the order and the payment of a purchase. They name the order, since the user may be buying something else
 * by then. Each replaces the one before about the same purchase: "nothing was bought" must not stay beside a success.
 */
export function useOrderNews({ cart, origin }: Pick<OrderToPlace, 'cart' | 'origin'>) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const purchase = purchaseOf(PaymentPageUtils.getOrderItems(origin, cart));
  const named = (text: string) => `${PaymentPageUtils.nameOfOrder(cart, origin)}: ${text}`;
  /** A user who has left the payment page may be looking at the list of orders. */
  const renewList = () => navigation.ifAway(() => renewOrders(client));
  const show = (text: string, duration?: number) => {
    lastUnpaid = PaymentPageUtils.showErrorBanner(named(text), theme, purchase, duration);
    renewList();
  };
  const dismiss = () => toast.dismiss(purchase);
  const tellPlaced = () => {
    dismiss();
    navigation.ifAway(() =>
      toast.show({ text: named(ORDER_PLACED), type: 'success', about: purchase, duration: 8000 }),
    );
    renewList();
  };
  return {
    purchase,
    show,
    dismiss,
    tellPlaced,
    /** For a payment whose outcome is unknown. The user is told it later, since it is still in flight. */
    showInDoubt(text: string) {
      show(text, UNKNOWN_MS);
      lastUnpaid = undefined;
    },
    /** For a user who has left the payment page; on the page, it shows the text itself. */
    tell: (text: string, duration?: number) => navigation.ifAway(() => show(text, duration)),
  };
}
