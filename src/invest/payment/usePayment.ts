import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { inFlight } from '@/app/inFlight/inFlight';
import { useNavigation } from '@/app/navigation/useNavigation';
import { PaymentMethods } from '@/names/enums';
import { hasSleptSince } from '@/services/freshness';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { usePayLater } from '../payLater/usePayLater';
import { checkoutOptions } from './checkoutOptions';
import { paymentOf } from './orderHistory';
import { PaymentPageUtils } from './PaymentPageUtils';
import { follow, isLastPress, noteBought, settle } from './tries';
import type { OrderToPlace, PaymentBankAccount, PaymentParams } from './types';
import { useEarlierTries } from './useEarlierTries';
import { atMostAMinute, useEnding } from './useEnding';
import { useGateway } from './useGateway';
import type { OrderNews } from './useOrderNews';
import { NOT_PAID_YET, type PayableOrder, usePlacing } from './usePlacing';

/** Gives the waiting sheet time to be seen before the gateway covers it. */
const CHECKOUT_DELAY_MS = 500;

/**
 * "ordering" until the checkout opens, "paying" while it is open, "confirming" while the app finds out how a payment has
 * ended.
 */
type Stage = 'idle' | 'ordering' | 'paying' | 'confirming';

/** Leads from the confirmed way to pay to the paid order. */
export function usePayment(toPlace: OrderToPlace, news: OrderNews, bankList: PaymentBankAccount[] | undefined) {
  const { cart, origin } = toPlace;
  const client = useApolloClient();
  const navigation = useNavigation();
  const [stage, setStage] = useState<Stage>('idle');
  const isBusy = useRef(false);
  const { tellIfBoughtBefore } = useEarlierTries(toPlace, news, setStage);
  const placing = usePlacing(toPlace, news);
  const payLater = usePayLater(toPlace, news, setStage);
  const { chooseGateway, simulation } = useGateway();
  const findEnding = useEnding(toPlace, bankList);

  /** A step that gives nothing has told the user why. */
  const buy = async (payment: PaymentParams): Promise<void> => {
    const pressedAt = Date.now();
    if (await tellIfBoughtBefore(payment)) return;
    if (payment.method === PaymentMethods.PAY_LATER_WITH_MANDATE) return payLater.order(payment);
    const order = await placing.place(payment);
    if (order && (await waitUntilPayable(order, pressedAt))) await takePayment(order);
  };

  /** The checkout never opens over another screen. False if the user has paid before they were back. */
  const waitUntilPayable = async (order: PayableOrder, pressedAt: number): Promise<boolean> => {
    await pause(CHECKOUT_DELAY_MS);
    if (isLastPress(order.items, order.payment)) news.tell(NOT_PAID_YET);
    if (navigation.isFocused() && !hasSleptSince(pressedAt)) return true;
    await new Promise<void>((resolve) => navigation.whenFocused(resolve));
    if ((await paymentOf(client, order)) !== 'paid') return !(await tellIfBoughtBefore(order.payment));
    await noteBought(order.items);
    await news.showPlaced();
    return false;
  };

  const takePayment = async (order: PayableOrder): Promise<void> => {
    const { payment, checkoutParams, items, earlier, own } = order;
    setStage('paying');
    const gateway = await chooseGateway();
    if (!gateway) return;
    news.dismiss();
    // Stored, since the phone may end the app while the user pays.
    const task = inFlight.begin('payment', { name: PaymentPageUtils.nameOfOrder(cart, origin), items, earlier, own });
    const account = PaymentPageUtils.getPayingAccount(bankList, payment);
    const open = async () => gateway.open(checkoutOptions(checkoutParams, payment, account));
    const [closed] = await Promise.allSettled([whileSessionLasts(open())]);
    setStage('confirming');
    const ending = await atMostAMinute(follow(task, cart.sipDate, findEnding(closed, order)));
    await news.showEnding(ending);
    if (ending.is === 'inDoubt') inFlight.followUpLater(task, { isTold: true });
    else await settle(task, ending.is === 'paid');
  };

  return {
    stage,
    /** The answer to an order got lost, and the server is asked whether it has arrived. */
    isChecking: placing.isChecking || payLater.isChecking,
    async pay(payment: PaymentParams): Promise<void> {
      // Ignores the second of two presses: the first one is on its way, or has already opened the next screen.
      if (isBusy.current || !navigation.isFocused()) return;
      isBusy.current = true;
      setStage('ordering');
      await buy(payment).finally(() => {
        isBusy.current = false;
        setStage('idle');
      });
    },
    /** For testers. */
    simulation,
  };
}
