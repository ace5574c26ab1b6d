import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { useMandateInFlight } from '@/app/inFlight/useMandateInFlight';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useScreenResult } from '@/app/navigation/useScreenResult';
import { MandateSuccessEvent } from '@/app/sending/mandateSuccess';
import { type KnownOutcome, needsNoMessage } from '@/app/sending/onceSender';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { getLeastMandateAmount } from '@/services/mandateLimits';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import {
  UpdateCartAndScheduleOrderDocument,
  type UpdateCartAndScheduleOrderMutationVariables,
} from '../documents.generated';
import {
  type EarlierOrders,
  earlierOrders,
  findBought,
  isScheduled,
  partsOf,
  productsOf,
} from '../payment/orderOutcome';
import { PaymentPageUtils } from '../payment/PaymentPageUtils';
import { noteBought } from '../payment/tries';
import type { OrderToPlace, PaymentParams } from '../payment/types';
import { UNKNOWN_MS, UNKNOWN_ORDER, useOrderNews } from '../payment/useOrderNews';

type PayLater = Extract<PaymentParams, { method: 'PAY_LATER_WITH_MANDATE' }>;

const INTERRUPTED =
  'This order was not placed, since you were interrupted while setting up its mandate. Please order it again.';
const NOT_SCHEDULED = 'Something went wrong. Please try again later.';

/** Schedules an order that a mandate pays. If no mandate covers the amount, the user sets one up first. */
export function usePayLater({ cart, origin, token }: OrderToPlace) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const news = useOrderNews({ cart, origin });
  const markInFlight = useMandateInFlight();
  const [error, setError] = useState('');
  /** The payment that waits for the mandate. */
  const awaitingMandate = useRef<PayLater>(undefined);

  const scheduling = useSendOnce<
    { success?: boolean | null },
    [UpdateCartAndScheduleOrderMutationVariables, EarlierOrders, PayLater]
  >({
    name: 'order',
    subject: ({ items }) => productsOf(items),
    content: ({ token: _, ...decided }) => decided,
    async send(variables, earlier) {
      // Without the earlier orders, this one could not be found after a lost response, so nothing is sent.
      if (!(await earlier)) return undefined;
      const mutation = UpdateCartAndScheduleOrderDocument;
      const { data } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      return data?.updateCartAndScheduleOrder;
    },
    findResult: async ({ items, orderScheduleInfo }, earlier) =>
      (await isScheduled(client, items, earlier, orderScheduleInfo?.firstInstallmentDate ?? ''))
        ? { success: true }
        : undefined,
    async task({ items, orderScheduleInfo }, reading) {
      const earlier = await reading;
      const bought = { items: partsOf(items), firstDay: orderScheduleInfo?.firstInstallmentDate ?? '' };
      return earlier && { name: PaymentPageUtils.nameOfOrder(cart, origin), earlier, bought };
    },
    findTask: (about) => findBought(client, about),
    onKnown(outcome, _variables, _earlier, payment) {
      // The user may have gone back meanwhile, and be paying in another way.
      if (outcome.is === 'done' || error === UNKNOWN_ORDER) end(outcome, payment);
    },
  });

  const schedule = async (payment: PayLater, mandateId: string | undefined) => {
    const { sipDate, firstInstalmentDate, sipDay } = payment.confirmationParams;
    // The user may choose another SIP day in the sheet than in the cart.
    const decided = { ...cart, sipDate: sipDay ?? cart.sipDate };
    const { getOrderScheduleVariables } = PaymentPageUtils;
    const variables = getOrderScheduleVariables(
      origin,
      decided,
      sipDate,
      firstInstalmentDate,
      mandateId,
      token.current,
    );
    const earlier = earlierOrders(client);
    const outcome = await scheduling.send(variables, earlier, payment);
    if (needsNoMessage(outcome)) return;
    if (outcome.is !== 'unknown') return end(outcome, payment);
    news.tell(UNKNOWN_ORDER, UNKNOWN_MS);
    setError(UNKNOWN_ORDER);
  };

  const end = (outcome: KnownOutcome<object>, payment: PayLater) => {
    if (outcome.is === 'refused') {
      const text = outcome.text ?? NOT_SCHEDULED;
      news.tell(text);
      return setError(text);
    }
    setError('');
    token.current = undefined;
    PaymentPageUtils.savePaymentData(payment);
    noteBought(PaymentPageUtils.getOrderItems(origin, cart)).catch(console.debug);
    news.tellPlaced();
    navigation.whenFocused(() => navigation.replace(RouteNames.ORDER_PLACED_ROUTE, { investmentType: cart.type }));
  };

  useScreenResult(MandateSuccessEvent, RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, (mandate) => {
    navigation.popTop();
    const payment = awaitingMandate.current;
    if (!mandate.success || !payment) return;
    if (token.current) return void schedule(payment, mandate.mandateExternalId ?? undefined);
    UIutils.showToast(NOT_SCHEDULED, theme[Color.Error]);
    navigation.popTop();
  });

  return {
    error,
    dropError: () => setError(''),
    isBusy: scheduling.isBusy,
    isChecking: scheduling.stage === 'checking',
    handlePayLaterOrder(payment: PayLater): void {
      // Ignores the second of two presses: the first one has already opened the next screen.
      if (!navigation.isFocused()) return;
      const { bankId, mandateAvailable, mandateExternalId } = payment.confirmationParams;
      if (mandateAvailable) return void schedule(payment, mandateExternalId);
      awaitingMandate.current = payment;
      const amount = PaymentPageUtils.getTotalAmount(cart, origin);
      markInFlight(`${PaymentPageUtils.nameOfOrder(cart, origin)}: ${INTERRUPTED}`, news.purchase);
      navigation.push(RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, {
        bankAccountToPreselect: bankId,
        origin: 'AUTOPAY_LATER_ORDER',
        customMandateAmount: PaymentPageUtils.getCustomMandateAmount(amount),
        customMinMandateAmount: getLeastMandateAmount(amount),
        debit: amount,
      });
    },
  };
}
