import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { MandateSuccessEvent } from '@/app/mandateSuccess';
import { useBorrowedScreen } from '@/app/navigation/useBorrowedScreen';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/useSendOnce';
import { Color } from '@/names/colors';
import type { PaymentOrigin } from '@/names/enums';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import type { Cart } from '../cart';
import {
  UpdateCartAndScheduleOrderDocument,
  type UpdateCartAndScheduleOrderMutationVariables,
} from '../documents.generated';
import { productsOf, watchOrders } from '../payment/orderOutcome';
import { PaymentPageUtils } from '../payment/PaymentPageUtils';
import type { PaymentParams } from '../payment/types';
import { ORDER_PLACED } from '../payment/usePayment';

type PayLater = Extract<PaymentParams, { method: 'PAY_LATER_WITH_MANDATE' }>;

const NOT_SCHEDULED = 'Something went wrong. Please try again later.';
const UNKNOWN =
  'We do not know yet whether your order has reached us. No money has left your account. Please look into your orders before you try again.';

interface Order {
  cart: Cart;
  origin: PaymentOrigin;
  /** Of the code that was right on this visit. It waits in memory while a mandate is set up. */
  token: { current: string | undefined };
}

/** Schedules an order on a mandate, which is set up first where none covers the amount. */
export function usePayLater({ cart, origin, token }: Order) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const [error, setError] = useState('');
  const chosen = useRef<PayLater>(undefined);
  const orders = useRef<ReturnType<typeof watchOrders>>(undefined);
  useEffect(() => {
    orders.current = watchOrders(client);
  }, [client]);

  const scheduling = useSendOnce<{ success?: boolean | null }, [UpdateCartAndScheduleOrderMutationVariables]>({
    name: 'order',
    subject: ({ items }) => productsOf(items),
    content: ({ items }) => ({ items, isPaidLater: true }),
    async send(variables) {
      const mutation = UpdateCartAndScheduleOrderDocument;
      const { data } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      return data?.updateCartAndScheduleOrder;
    },
    look: async ({ items }) => ((await orders.current?.isPlaced(items)) ? { success: true } : undefined),
  });

  const schedule = async (payment: PayLater, mandateId: string | undefined) => {
    const { sipDate, firstInstalmentDate } = payment.confirmationParams;
    const outcome = await scheduling.send(
      PaymentPageUtils.getOrderScheduleVariables(origin, cart, sipDate, firstInstalmentDate, mandateId, token.current),
    );
    if (outcome.is === 'dropped') return;
    if (outcome.is !== 'done') {
      const text = outcome.is === 'unknown' ? UNKNOWN : (outcome.text ?? NOT_SCHEDULED);
      navigation.whileAway(() => UIutils.showToast(text, theme[Color.Error]));
      return setError(text);
    }
    token.current = undefined;
    PaymentPageUtils.savePaymentData(payment);
    navigation.whileAway(() => toast.show({ text: ORDER_PLACED, type: 'success', duration: 8000 }));
    navigation.whenSeen(() => navigation.replace(RouteNames.ORDER_PLACED_ROUTE, { investmentType: cart.type }));
  };

  useBorrowedScreen(MandateSuccessEvent, RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, (mandate) => {
    navigation.popTop();
    const payment = chosen.current;
    if (!mandate.success || !payment) return;
    if (token.current) return void schedule(payment, mandate.mandateExternalId ?? undefined);
    UIutils.showToast(NOT_SCHEDULED, theme[Color.Error]);
    navigation.popTop();
  });

  return {
    error,
    isBusy: scheduling.isBusy,
    handlePayLaterOrder(payment: PayLater): void {
      // The second press of two: the first has led on already.
      if (!navigation.isFocused()) return;
      chosen.current = payment;
      const { bankId, mandateAvailable, mandateExternalId } = payment.confirmationParams;
      if (mandateAvailable) return void schedule(payment, mandateExternalId);
      const amount = PaymentPageUtils.getTotalAmount(cart, origin);
      navigation.push(RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, {
        bankAccountToPreselect: bankId,
        origin: 'AUTOPAY_LATER_ORDER',
        customMandateAmount: PaymentPageUtils.getCustomMandateAmount(amount),
        customMinMandateAmount: Math.max(PaymentPageUtils.MIN_MANDATE_AMOUNT, amount),
      });
    },
  };
}
