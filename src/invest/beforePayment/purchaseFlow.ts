import { destination } from '@/app/navigation/destination';
import type { Destination, Navigation } from '@/app/navigation/types';
import { BANK_REVIEW, type OnInfoSaved } from '@/app/user/accountDetails';
import { BRANCH_PAYMENT_INITIATED } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { attribution } from '@/platform/attribution';
import type { ToastOptions } from '@/platform/toast/types';
import { logError } from '@/services/errors';
import { isPhoneVerified } from '@/services/verifiedPhone';
import { type Cart, isUnchanged, isVirtualFolio } from '../cart';
import { openPayment, type PaymentsRouteParams } from '../openPayment';
import { type Buyer, FUND_REQUIREMENTS, type Gate, nextGate, type Requirements } from './gates';

export interface PurchaseGatesOptions extends Buyer {
  /** The purchase as the user has currently set it. */
  getCart(): Cart;
  /** False if the amount is invalid, for example. */
  isPayable(): boolean;
  requirements?: Requirements;
  /** Reports every press with a valid amount to the attribution service, not only a first payment. */
  reportsEveryTry?: boolean;
  /** Additional parameters for the payment page. */
  getPaymentParams?(): Partial<PaymentsRouteParams>;
}

/** The purchase forms. They are closed once the purchase is placed or given up. */
export const PURCHASE_FORMS = [
  RouteNames.FUND_INVESTMENT_DETAILS_SCREEN,
  RouteNames.INVESTMENT_DETAILS_ROUTE,
  RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN,
];

const ORIGIN = { origin: 'purchase' };
const NOT_STORED = 'Something went wrong. Please try again later.';

/** The parameters of a form between the purchase and its payment, which shows what is being bought. */
export const purchaseStep = (cart: Cart, onInfoSaved: OnInfoSaved) => ({ onInfoSaved, showCart: true, cart });

/** The screen for each step that the user still has to complete. */
function stepScreen(
  gate: Exclude<Gate, 'payment' | 'bankReview'>,
  { user, requirements = FUND_REQUIREMENTS }: PurchaseGatesOptions,
  params: ReturnType<typeof purchaseStep>,
): Destination {
  const screens: Record<typeof gate, Destination> = {
    personalDetails: destination(requirements.personalDetailsForm(user), params),
    bankDetails: destination(RouteNames.BANK_DETAILS_ROUTE, { ...params, ...ORIGIN, handleVerificationFailure: false }),
    bankCorrection: destination(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, {
      ...ORIGIN,
      doPennyDrop: false,
      mode: 'rectify-details',
    }),
    bankCheck: destination(RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, { ...ORIGIN, doPennyDrop: true }),
    nominee: destination(RouteNames.NOMINEE_DETAILS_ROUTE, params),
  };
  return screens[gate];
}

export interface FlowContext {
  options: PurchaseGatesOptions;
  updateCart(cart: Cart): Promise<void>;
  banner(toast: Pick<ToastOptions, 'text' | 'validFor'>): void;
}

/**
 * Leads the user from the invest form through the missing steps to the payment. The context is read at every action,
 * since a step may be saved long after it was opened.
 */
export function createGates(navigation: Navigation, getContext: () => FlowContext, openPhoneSheet: () => void) {
  let isRunning = false;
  /** The user has completed or skipped the nominee step in this flow. */
  let isNomineeSettled = false;

  /** Stores the purchase on its way to the payment, so that it is the same after a restart. */
  async function storeCart(): Promise<Cart | null> {
    const cart = getContext().options.getCart();
    try {
      await getContext().updateCart(cart);
      return cart;
    } catch (error) {
      logError(error, { message: 'cart not stored' });
      getContext().banner({ text: NOT_STORED });
      return null;
    }
  }

  const pay = (cart: Cart) => openPayment(navigation, cart, getContext().options.getPaymentParams?.());

  async function resume(): Promise<void> {
    isNomineeSettled = true;
    const cart = await storeCart();
    if (cart) pay(cart);
  }

  const currentGate = (): Gate => {
    const { options } = getContext();
    return nextGate(
      { ...options, isNomineeSettled: isNomineeSettled || options.isNomineeSettled },
      options.requirements,
    );
  };

  const onInfoSaved: OnInfoSaved = (step) => {
    if (step === 'personal') {
      if (['personalDetails', 'bankDetails'].includes(currentGate())) {
        navigation.replaceTop(RouteNames.BANK_DETAILS_ROUTE, { onInfoSaved, ...ORIGIN });
      } else {
        // Another purchase has already asked for the bank account.
        navigation.popTop();
        void run();
      }
    }
    if (step === 'bank') askNominee();
    if (step === 'nominee') {
      navigation.popTop();
      resume();
    }
  };

  const askNominee = () =>
    navigation.replaceTop(RouteNames.NOMINEE_DETAILS_ROUTE, purchaseStep(getContext().options.getCart(), onInfoSaved));

  async function openNextStep(): Promise<void> {
    const chosen = getContext().options.getCart();
    const isVerified = await isPhoneVerified().catch(() => false);
    // If the user has moved on, nothing opens, and the cart keeps what they are buying now.
    if (!navigation.isFocused() || !isUnchanged(chosen, getContext().options.getCart())) return;
    if (!isVerified) return openPhoneSheet();
    if (!getContext().options.isPayable()) return;
    const cart = await storeCart();
    if (!cart || isVirtualFolio(cart) || !navigation.isFocused()) return;
    const { options, banner } = getContext();
    const gate = currentGate();
    const isFirst = gate === 'payment' && !options.user.userDetails?.entity?.hasUserInvested;
    if (isFirst || options.reportsEveryTry) attribution.logCustomEvent(BRANCH_PAYMENT_INITIATED);
    if (gate === 'bankReview') return banner(BANK_REVIEW);
    if (gate !== 'payment') return navigation.push(...stepScreen(gate, options, purchaseStep(cart, onInfoSaved)));
    pay(cart);
  }

  async function run(): Promise<void> {
    if (isRunning) return;
    isRunning = true;
    await openNextStep().finally(() => {
      isRunning = false;
    });
  }

  return {
    storeCart,
    /** Opens the payment, or the first missing step. Further presses are ignored while it runs. */
    run,
    /** The check on the screen above has confirmed that the account belongs to the user. */
    onAccountActive(): void {
      const { options } = getContext();
      if (isVirtualFolio(options.getCart())) return;
      const { hasNomineeDetails } = options.requirements ?? FUND_REQUIREMENTS;
      if (options.isNomineeSettled || hasNomineeDetails(options.user)) {
        navigation.popTop();
        resume();
      } else {
        askNominee();
      }
    },
  };
}
