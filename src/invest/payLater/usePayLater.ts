import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { useMandateInFlight } from '@/app/inFlight/useMandateInFlight';
import { MandateSuccessEvent } from '@/app/navigation/mandateSuccess';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useScreenResult } from '@/app/navigation/useScreenResult';
import { type KnownOutcome, needsNoMessage } from '@/app/sending/outcome';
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
} from '../payment/orderHistory';
import { PaymentPageUtils } from '../payment/PaymentPageUtils';
import { noteBought } from '../payment/tries';
import type { OrderToPlace, PayLater } from '../payment/types';
import { type OrderNews, UNKNOWN_MS, UNKNOWN_ORDER } from '../payment/useOrderNews';

const INTERRUPTED =
  'This order was not placed, since you were interrupted while setting up its mandate. Please order it again.';
const NOT_SCHEDULED = 'Something went wrong. Please try again later.';

/** Schedules an order that a mandate pays. If no mandate covers the amount, the user sets one up first. */
export function usePayLater(
  { cart, origin, token }: OrderToPlace,
  news: OrderNews,
  onStage: (stage: 'ordering' | 'idle') => void,
) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const theme = useTheme();
  const markInFlight = useMandateInFlight();
  /** The payment that waits for the mandate. */
  const awaitingMandate = useRef<PayLater>(undefined);

  const scheduling = useSendOnce<
    { success?: boolean | null },
    [UpdateCartAndScheduleOrderMutationVariables, EarlierOrders, PayLater]
  >((variables, earlier, payment) => ({
    name: 'order',
    subject: productsOf(variables.items),
    content: { ...variables, token: undefined },
    async send() {
      // Without the earlier orders, this one could not be found after a lost response, so nothing is sent.
      if (!(await earlier)) return undefined;
      const mutation = UpdateCartAndScheduleOrderDocument;
      const { data } = await client.mutate({ mutation, variables, fetchPolicy: 'no-cache' });
      return data?.updateCartAndScheduleOrder;
    },
    findResult: async () => {
      const { items, orderScheduleInfo } = variables;
      const firstDay = orderScheduleInfo?.firstInstallmentDate ?? '';
      return (await isScheduled(client, { items, earlier, firstDay })) ? { success: true } : undefined;
    },
    async task() {
      const { items, orderScheduleInfo } = variables;
      const bought = { items: partsOf(items), firstDay: orderScheduleInfo?.firstInstallmentDate ?? '' };
      const before = await earlier;
      return before && { name: PaymentPageUtils.nameOfOrder(cart, origin), earlier: before, bought };
    },
    findTask: (about) => findBought(client, about),
    onKnown(outcome) {
      // The user may have gone back meanwhile, and be paying in another way.
      if (outcome.is === 'done' || news.trouble === UNKNOWN_ORDER) void end(outcome, payment);
    },
  }));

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
    if (outcome.is === 'unknown') news.showTrouble(UNKNOWN_ORDER, UNKNOWN_MS);
    else await end(outcome, payment);
  };

  const end = async (outcome: KnownOutcome<object>, payment: PayLater): Promise<void> => {
    if (outcome.is === 'refused') return news.showTrouble(outcome.text ?? NOT_SCHEDULED);
    news.dropTrouble();
    token.current = undefined;
    PaymentPageUtils.savePaymentData(payment);
    noteBought(PaymentPageUtils.getOrderItems(origin, cart)).catch(console.debug);
    await news.showPlaced();
  };

  useScreenResult(MandateSuccessEvent, RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, (mandate) => {
    navigation.popTop();
    const payment = awaitingMandate.current;
    if (!mandate.success || !payment) return;
    if (token.current) {
      // The user need not press again.
      onStage('ordering');
      return void schedule(payment, mandate.mandateExternalId ?? undefined).finally(() => onStage('idle'));
    }
    UIutils.showToast(NOT_SCHEDULED, theme[Color.Error]);
    navigation.popTop();
  });

  return {
    isChecking: scheduling.stage === 'checking',
    async order(payment: PayLater): Promise<void> {
      if (news.tellIfLeft()) return;
      const { bankId, mandateAvailable, mandateExternalId } = payment.confirmationParams;
      if (mandateAvailable) return schedule(payment, mandateExternalId);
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
