import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useCallback, useEffect, useRef, useState } from 'react';
import { CheckInvestmentTokenDocument } from '@/api/documents/investmentOtp.generated';
import { readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { PaymentMethods, type PaymentOrigin } from '@/names/enums';
import { EVENT_API_RESPONSE } from '@/names/events';
import { toast } from '@/platform/toast';
import { AbTestingUtils } from '@/services/abTesting';
import { recordApiEvent, recordEvent } from '@/services/analytics';
import { whenSessionEnds } from '@/services/sessionSpan';
import { withTimeout } from '@/services/withTimeout';
import type { Cart } from '../cart';
import { DowntimeDetailsDocument, UserBankAccountsForPaymentV2Document } from '../documents.generated';
import type { PaymentsRouteParams } from '../openPayment';
import type { ChosenDay } from '../payLater/PayLaterBottomsheet';
import type { BankAccountAddedPayload } from './bankAccountAdded';
import { readClosedFunds } from './closedFunds';
import { PaymentPageUtils } from './PaymentPageUtils';
import type { DowntimeDetails, PaymentBankAccount, PaymentDetails } from './types';
import { checkIfUpiAppsAvailable } from './upiApps';

export interface PaymentData extends Omit<PaymentDetails, 'cartDetails'> {
  upiAppsAvailable: boolean;
  /** The day that was chosen for paying later. */
  chosenDay: ChosenDay;
  showGuideline: boolean;
  /** Whether orders may be paid later, from a mandate. */
  payLaterFlag: boolean;
  /** Funds in the cart that can't be bought any more. */
  closedFunds: readonly string[];
}

type State =
  { is: 'loading' } | { is: 'failed'; message?: string; canRetry: boolean } | { is: 'ready'; data: PaymentData };

type Entered = Pick<PaymentData, 'selectedBankAccount' | 'isAccountChosen' | 'typedUpi' | 'chosenUpiApp' | 'chosenDay'>;

/**
 * What the user entered on the last payment page. A refusal closes the page; if the user comes back with the same
 * purchase, their entries are restored.
 */
let lastEntries: { purchase: string; entered: Entered } | undefined;
whenSessionEnds(() => {
  lastEntries = undefined;
});

/**
 * Another kind or SIP day on the invest form counts as another purchase: it overrides what was chosen on the payment
 * page.
 */
const purchaseOf = ({ productId, begunAt, type, sipDate }: Cart) => [productId, begunAt, type, sipDate].join();

/** The time limit for data that the page can do without. */
const LONGEST_EXTRA_MS = 3000;
const unlessLate = <T>(answer: Promise<T>) => withTimeout(answer, LONGEST_EXTRA_MS).catch(() => undefined);

const reportFailure = (api: string, more?: Record<string, unknown>) =>
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api, status: 'fail', ...more } });

/** Only for analytics: the user has to enter a code on every visit, whatever the status of earlier tokens. */
async function reportTokenStatus(client: ApolloClient, productIds: number[]) {
  const label = 'Investment Status';
  try {
    const variables = { productIds };
    const { data } = await client.query({
      query: CheckInvestmentTokenDocument,
      variables,
      fetchPolicy: 'no-cache',
    });
    const investmentTokenStatus = data?.checkInvestmentToken?.otpStatus;
    recordApiEvent({ label, apiState: 'success', extraInfo: { investmentTokenStatus } });
  } catch (error) {
    recordApiEvent({ label, apiState: 'fail', extraInfo: { error: String(error) } });
  }
}

/** Undefined if they can't be read: then every payment method is offered. */
const readDowntimes = (client: ApolloClient): Promise<DowntimeDetails | undefined> =>
  client
    .query({ query: DowntimeDetailsDocument, fetchPolicy: 'network-only' })
    .then(({ data }) => data?.downtimeDetails ?? undefined)
    .catch((error: unknown) => {
      reportFailure('Downtime API', { error: String(error) });
      return undefined;
    });

/** Loads everything that the payment page needs before it can offer a payment method. */
export function usePaymentData(cart: Cart, origin: PaymentOrigin) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [state, setState] = useState<State>({ is: 'loading' });
  /** The last data on view. A reload keeps the choices that the user made there. */
  const shown = useRef<PaymentData>(undefined);
  if (state.is === 'ready') shown.current = state.data;
  useEffect(() => {
    if (state.is === 'ready') lastEntries = { purchase: purchaseOf(cart), entered: state.data };
  }, [state]);
  const newest = useRef(0);
  const readClosed = () => readClosedFunds(client, PaymentPageUtils.getProductIdsFromCart(cart, origin));

  const load = useCallback(async (added?: BankAccountAddedPayload) => {
    newest.current += 1;
    const loadNumber = newest.current;
    const settle = (next: State) => loadNumber === newest.current && setState(next);
    const before = shown.current;
    const entered = before ?? (lastEntries?.purchase === purchaseOf(cart) ? lastEntries.entered : undefined);
    setState({ is: 'loading' });
    reportTokenStatus(client, PaymentPageUtils.getProductIdsFromCart(cart, origin));
    const accounts = client.query({ query: UserBankAccountsForPaymentV2Document, fetchPolicy: 'network-only' });
    const downtimes = readDowntimes(client);
    const closed = readClosed();
    try {
      const [{ data }, downtime, apps, last, upiIds, showGuideline, payLater, closedFunds] = await Promise.all([
        accounts,
        unlessLate(downtimes),
        checkIfUpiAppsAvailable().catch(() => ({ available: false })),
        PaymentPageUtils.retrievePaymentData(),
        PaymentPageUtils.getUpiIds(),
        PaymentPageUtils.retrieveGuidelineSheetData(),
        AbTestingUtils.getAbValueForKey(AbTestingUtils.constants.VONTRA_PAYLATER),
        unlessLate(closed),
      ]);
      const payLaterFlag = payLater === true;
      const bankList = data?.userBankAccountsForPaymentv2 ?? [];
      if (data?.userBankAccountsForPaymentv2?.length === 0) {
        reportFailure('Payment bank accounts');
        return settle({ is: 'failed', message: 'No supported bank accounts found', canRetry: false });
      }
      const kept = bankList.find(({ id, verified }) => verified && id === entered?.selectedBankAccount?.id);
      const byApps = apps.available ? PaymentMethods.UPI_APP : PaymentMethods.UPI_COLLECT;
      const amount = PaymentPageUtils.getTotalAmount(cart, origin);
      const remembered =
        last && PaymentPageUtils.getDefaultMethod(last.method, payLaterFlag, apps.available, amount, cart);
      const requestedMethod = navigation.getParam<PaymentsRouteParams['paymentMethod']>('paymentMethod');
      settle({
        is: 'ready',
        data: {
          bankList,
          selectedBankAccount: added
            ? PaymentPageUtils.getNewlyAddedAccount(bankList, added)
            : (kept ?? PaymentPageUtils.getDefaultBankAccount(bankList)),
          isAccountChosen: Boolean(added || (kept && entered?.isAccountChosen)),
          selectedPaymentMethod: before?.selectedPaymentMethod ?? requestedMethod ?? remembered ?? byApps,
          lastSuccessFullPayment: before ? before.lastSuccessFullPayment : (last ?? undefined),
          downtime,
          upiAppsAvailable: apps.available,
          upiSuggestions: upiIds,
          typedUpi: entered?.typedUpi,
          chosenUpiApp: entered?.chosenUpiApp,
          chosenDay: entered?.chosenDay ?? {},
          showGuideline,
          payLaterFlag,
          closedFunds: closedFunds ?? [],
        },
      });
      const changeIfLatest = (part: Partial<PaymentData>) => loadNumber === newest.current && change(part);
      if (!downtime) void downtimes.then((late) => late && changeIfLatest({ downtime: late }));
      if (!closedFunds) void closed.then((late) => changeIfLatest({ closedFunds: late }));
    } catch (error) {
      console.debug(error);
      reportFailure('Payment bank accounts');
      const message = readFailure(error).kind === 'refused' ? undefined : UNREACHABLE_TEXT;
      settle({ is: 'failed', message, canRetry: true });
    }
  }, []);

  useEffect(() => {
    load();
  }, [load]);

  const change = (part: Partial<PaymentData>) =>
    setState((now) => (now.is === 'ready' ? { is: 'ready', data: { ...now.data, ...part } } : now));

  const isOutOfReach = state.is === 'failed' && state.canRetry === true;
  usePollWhile(isOutOfReach);
  const readAccounts = async () => {
    const answer = await client
      .query({ query: UserBankAccountsForPaymentV2Document, fetchPolicy: 'network-only' })
      .catch(console.debug);
    const bankList = answer?.data?.userBankAccountsForPaymentv2;
    if (!bankList) return;
    if (isOutOfReach) return void load();
    const chosen = shown.current?.selectedBankAccount;
    const stillListed = bankList.find(({ id }) => id === chosen?.id);
    const selectedBankAccount = stillListed ?? PaymentPageUtils.getDefaultBankAccount(bankList);
    const isAccountChosen = Boolean(stillListed && shown.current?.isAccountChosen);
    change({ bankList, selectedBankAccount, isAccountChosen });
    if (!chosen || stillListed || !selectedBankAccount) return;
    const nameOf = (account: PaymentBankAccount) => PaymentPageUtils.getDisplayTextForBank(account, bankList);
    const [gone, next] = [chosen, selectedBankAccount].map(nameOf);
    toast.show({ text: `You can no longer pay from ${gone}. You would pay from ${next} now.`, duration: 8000 });
  };
  // The selected account may have been deleted on another device.
  useOnReturn(readAccounts);
  // The downtime of a bank may have begun or ended.
  useOnReturn(async () => {
    const downtime = await readDowntimes(client);
    if (downtime) change({ downtime });
  });
  useOnReturn(async () => change({ closedFunds: await readClosed() }));
  // If the last UPI app was removed, its section stays and says so.
  useOnReturn(async () => {
    if ((await checkIfUpiAppsAvailable()).available) change({ upiAppsAvailable: true });
  }, true);

  return { state, change, reload: load, readAccounts };
}
