import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useOnReturn, usePollWhile } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { PaymentOrigin } from '@/names/enums';
import { toast } from '@/platform/toast';
import { AbTestingUtils } from '@/services/abTesting';
import { whenSessionEnds } from '@/services/sessionSpan';
import { withTimeout } from '@/services/withTimeout';
import type { Cart } from '../cart';
import type { PaymentsRouteParams } from '../openPayment';
import type { ChosenDay } from '../payLater/PayLaterBottomsheet';
import type { BankAccountAddedPayload } from './bankAccountAdded';
import { readClosedFunds } from './closedFunds';
import { checkIfUpiAppsAvailable } from './methods/upiApps';
import { PaymentPageUtils } from './PaymentPageUtils';
import { readAccounts, readDowntimes, reportFailure, reportTokenStatus } from './pageRequests';
import type { PaymentBankAccount, PaymentDetails } from './types';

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

const EMPTY: PaymentData = {
  bankList: [],
  selectedBankAccount: undefined,
  isAccountChosen: false,
  selectedPaymentMethod: undefined,
  lastSuccessFullPayment: undefined,
  downtime: undefined,
  upiAppsAvailable: false,
  upiSuggestions: [],
  typedUpi: undefined,
  chosenUpiApp: undefined,
  chosenDay: {},
  showGuideline: true,
  payLaterFlag: false,
  closedFunds: [],
};

type Progress = { is: 'loading' } | { is: 'failed'; message?: string; canRetry: boolean } | { is: 'ready' };

/**
 * What the user entered on the last payment page. A refusal closes the page; if the user comes back with the same
 * purchase, their entries are restored.
 */
let lastEntries: { purchase: string; entered: Partial<PaymentData> } | undefined;
whenSessionEnds(() => {
  lastEntries = undefined;
});

/** The longest that the page waits for data that it can do without. */
const LONGEST_EXTRA_MS = 3000;

/** Loads everything that the payment page needs before it can offer a payment method, and keeps what the user enters. */
export function usePaymentData(cart: Cart, origin: PaymentOrigin) {
  const client = useApolloClient();
  const navigation = useNavigation();
  // Another kind or SIP day on the invest form overrides what was chosen here, so it counts as another purchase.
  const purchase = [cart.productId, cart.begunAt, cart.type, cart.sipDate].join();
  const productIds = PaymentPageUtils.getProductIdsFromCart(cart, origin);
  const [progress, setProgress] = useState<Progress>({ is: 'loading' });
  const [data, setData] = useState<PaymentData>(() => ({
    ...EMPTY,
    ...(lastEntries?.purchase === purchase ? lastEntries.entered : undefined),
  }));
  const change = (part: Partial<PaymentData>) => setData((before) => ({ ...before, ...part }));
  const latest = useRef(data);
  latest.current = data;
  useEffect(() => {
    const { selectedBankAccount, isAccountChosen, typedUpi, chosenUpiApp, chosenDay } = data;
    lastEntries = { purchase, entered: { selectedBankAccount, isAccountChosen, typedUpi, chosenUpiApp, chosenDay } };
  }, [data]);

  /** The page can do without these, and shows them whenever they arrive. */
  const readExtras = () =>
    Promise.all([
      readDowntimes(client).then((downtime) => downtime && change({ downtime })),
      readClosedFunds(client, productIds).then((closedFunds) => change({ closedFunds })),
    ]);

  const load = async (added?: BankAccountAddedPayload) => {
    setProgress({ is: 'loading' });
    reportTokenStatus(client, productIds);
    try {
      const [accounts, apps, last, upiSuggestions, showGuideline, payLater] = await Promise.all([
        readAccounts(client),
        checkIfUpiAppsAvailable().catch(() => ({ available: false })),
        PaymentPageUtils.retrievePaymentData(),
        PaymentPageUtils.getUpiIds(),
        PaymentPageUtils.retrieveGuidelineSheetData(),
        AbTestingUtils.getAbValueForKey(AbTestingUtils.constants.VONTRA_PAYLATER),
        withTimeout(readExtras(), LONGEST_EXTRA_MS).catch(() => undefined),
      ]);
      if (accounts?.length === 0) {
        reportFailure('Payment bank accounts');
        return setProgress({ is: 'failed', message: 'No supported bank accounts found', canRetry: false });
      }
      const bankList = accounts ?? [];
      const payLaterFlag = payLater === true;
      const amount = PaymentPageUtils.getTotalAmount(cart, origin);
      const before = latest.current;
      const kept = added
        ? PaymentPageUtils.getNewlyAddedAccount(bankList, added)
        : bankList.find(({ id, verified }) => verified && id === before.selectedBankAccount?.id);
      change({
        bankList,
        selectedBankAccount: kept ?? PaymentPageUtils.getDefaultBankAccount(bankList),
        isAccountChosen: Boolean(added || (kept && before.isAccountChosen)),
        selectedPaymentMethod:
          before.selectedPaymentMethod ??
          navigation.getParam<PaymentsRouteParams['paymentMethod']>('paymentMethod') ??
          PaymentPageUtils.getDefaultMethod(last?.method, payLaterFlag, apps.available, amount, cart),
        lastSuccessFullPayment: before.lastSuccessFullPayment ?? last ?? undefined,
        upiAppsAvailable: apps.available,
        upiSuggestions,
        showGuideline,
        payLaterFlag,
      });
      setProgress({ is: 'ready' });
    } catch (error) {
      console.debug(error);
      reportFailure('Payment bank accounts');
      const message = readFailure(error).kind === 'refused' ? undefined : UNREACHABLE_TEXT;
      setProgress({ is: 'failed', message, canRetry: true });
    }
  };
  useEffect(() => void load(), []);

  const isOutOfReach = progress.is === 'failed' && progress.canRetry;
  usePollWhile(isOutOfReach);
  const refreshAccounts = async () => {
    const bankList = await readAccounts(client);
    if (!bankList) return;
    if (isOutOfReach) return load();
    const { selectedBankAccount: before } = latest.current;
    const same = bankList.find(({ id }) => id === before?.id);
    if (same) return change({ bankList, selectedBankAccount: same });
    // It may have been deleted on another device.
    const now = PaymentPageUtils.getDefaultBankAccount(bankList);
    change({ bankList, selectedBankAccount: now, isAccountChosen: false });
    if (!before || !now) return;
    const nameOf = (account: PaymentBankAccount) => PaymentPageUtils.getDisplayTextForBank(account, bankList);
    const text = `You can no longer pay from ${nameOf(before)}. You would pay from ${nameOf(now)} now.`;
    toast.show({ text, duration: 8000 });
  };
  useOnReturn(refreshAccounts);
  useOnReturn(readExtras);
  // If the last UPI app was removed, its section stays and says so.
  useOnReturn(async () => {
    if ((await checkIfUpiAppsAvailable()).available) change({ upiAppsAvailable: true });
  }, true);

  return { progress, data: progress.is === 'ready' ? data : undefined, change, reload: load, refreshAccounts };
}
