import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { prefetch } from '@/api/prefetch';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { ErrorFomat } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { useTheme } from '@/ui/theme/ThemeContext';
import { renewOrders } from '../renewOrders';
import { ORDER_PLACED } from './interruptedPayments';
import { purchaseOf } from './orderHistory';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { Ending, OrderToPlace } from './types';

export const UNKNOWN_ORDER =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';
const LEFT_UNCHECKED =
  'This order was not placed, since you left while it was still being checked. No money has left your account. Please order it again.';

/** A message that an outcome is unknown stays long, so that no user misses it and pays again. */
export const UNKNOWN_MS = 30_000;

const LONGEST_READ_MS = 500;

/** The last message, unless that says that the outcome of a payment is unknown. */
let lastUnpaid: unknown;

/** A user who now pays an order on a web page must not read beside it that nothing was debited. */
export const dismissUnpaid = () => toast.dismiss(lastUnpaid);

/**
 * Tells the user how their purchase goes: on the payment page by its sheet or by the next screen, elsewhere by a toast. A
 * toast names the order, since the user may be buying something else by then. It replaces the one before about the same
 * purchase: "nothing was bought" must not stay beside a success.
 */
export function useOrderNews({ cart, origin }: Pick<OrderToPlace, 'cart' | 'origin'>) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const [trouble, setTrouble] = useState('');
  const purchase = purchaseOf(PaymentPageUtils.getOrderItems(origin, cart));
  const named = (text: string) => `${PaymentPageUtils.nameOfOrder(cart, origin)}: ${text}`;
  /** A user who has left the payment page may be looking at the list of orders. */
  const renewList = () => navigation.ifAway(() => renewOrders(client));

  const show = (text: string, duration?: number) => {
    lastUnpaid = PaymentPageUtils.showErrorBanner(named(text), theme, purchase, duration);
    renewList();
  };
  const tell = (text: string, duration?: number) => navigation.ifAway(() => show(text, duration));
  const dismiss = () => toast.dismiss(purchase);

  const leaveWith = (text: string, duration?: number) => {
    show(text, duration);
    navigation.goBack();
  };

  /** The order is placed, and paid now or later. */
  const showPlaced = async () => {
    // Loads the next steps first, so that the success page is complete at once, but does not wait long for them. Users
    // who have left are told without delay: they may be ordering the same again.
    const steps = whileSessionLasts(prefetch(client, GetPendingActionsDocument, {}).catch(console.debug));
    if (navigation.isFocused()) await Promise.race([steps, pause(LONGEST_READ_MS)]);
    dismiss();
    navigation.ifAway(() =>
      toast.show({ text: named(ORDER_PLACED), type: 'success', about: purchase, duration: 8000 }),
    );
    renewList();
    navigation.whenFocused(() => navigation.replace(RouteNames.ORDER_PLACED_ROUTE, { investmentType: cart.type }));
  };

  return {
    purchase,
    dismiss,
    /** Shows a toast, wherever the user is. */
    show,
    /** For a user who has left the payment page. */
    tell,

    /** Why there is no order to pay, until the user has read it in the sheet of the page. */
    trouble,
    showTrouble(text: string, duration?: number) {
      tell(text, duration);
      setTrouble(text);
    },
    dropTrouble: () => setTrouble(''),

    /** Tells users who have left before the order was sent, as the waiting sheet has promised. */
    tellIfLeft(): boolean {
      const isLeft = !navigation.isFocused();
      if (isLeft) tell(LEFT_UNCHECKED);
      return isLeft;
    },

    showPlaced,

    /** Shows how a payment has ended. If it has not succeeded, the page closes, and the user can try again on the form. */
    async showEnding(ending: Ending) {
      if (ending.is === 'paid') return showPlaced();
      if (ending.is === 'inDoubt') {
        leaveWith(ending.text, UNKNOWN_MS);
        // Stays on view while the user pays an order on a web page.
        lastUnpaid = undefined;
        return;
      }
      const { errorFormat, errorMessage: message, ctas, addBankAllowed } = ending.error;
      if (errorFormat === ErrorFomat.ERROR_BANNER || !navigation.isFocused()) return leaveWith(message);
      navigation.replace(RouteNames.PAYMENTS_ERROR_ROUTE, { ctas, message, errorFormat, addBankAllowed });
    },
  };
}

export type OrderNews = ReturnType<typeof useOrderNews>;
