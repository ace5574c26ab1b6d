import { useSyncExternalStore } from 'react';
import { InvestmentType } from '@/names/schemaEnums';
import { FundUtils, isSIP } from '@/services/fundUtils';
import { type Cart, type Decision, isVirtualFolio, NOT_SOLD } from '../cart';
import { FundInvestScreenUtils, offersPrimeSip } from './FundInvestScreenUtils';

export const PLUS_CYCLES = ['Monthly', 'Weekly'] as const;

/** What the user has set on the invest screen. Each kind keeps its own amount and day. */
export interface Choice extends Omit<Decision, 'amount' | 'sipDate'> {
  sipAmount: number;
  lumpsumAmount: number;
  sipDay: number;
  /** SIP+ has its own day, from 1 to 28. */
  plusDay: number;
  plusCycle: (typeof PLUS_CYCLES)[number];
}

type Wallet = Parameters<typeof FundInvestScreenUtils.validatePageDetails>[4];

const LATEST_PLUS_DAY = 28;

/** For funds that offer only one kind of investment. */
export const ONLY = {
  sip: 'Only SIP is available for this fund',
  lumpsum: 'Only Lumpsum is available for this fund',
};

/**
 * The state of the invest form. Components subscribe to single values with `usePurchaseValue`, so that typing an amount
 * does not re-render the page.
 */
export function createPurchase(cart: Cart, now = new Date()) {
  const hasPlus = offersPrimeSip(cart);
  const daysOf = (by: Cart) => FundUtils.getAllowedSipDates(by.allowedSipDates);
  // The form offers SIP+ or the monthly SIP, never both, and a fund may allow only one of them. The monthly SIP also
  // needs a day that every fund in the cart offers.
  const withSipOffer = (by: Cart): Cart => ({
    ...by,
    sipEnabled: hasPlus ? offersPrimeSip(by) : by.sipEnabled && daysOf(by).length > 0,
  });
  let terms = withSipOffer(cart);
  let days = daysOf(terms);
  let isSold = true;
  let choice: Choice = {
    type: FundInvestScreenUtils.getDefaultInvestmentType(terms),
    sipAmount: terms.minSipAmount || 0,
    lumpsumAmount: terms.minAmount || 0,
    sipDay: days[FundInvestScreenUtils.getDefaultSipDateIndex(days, now)] ?? cart.sipDate,
    plusDay: Math.min(now.getDate(), LATEST_PLUS_DAY),
    plusCycle: 'Monthly',
  };
  const listeners = new Set<() => void>();
  let wallet: Wallet;
  let isAmountEntered = false;

  const amount = () => (isSIP(choice.type) ? choice.sipAmount : choice.lumpsumAmount);
  const sipDate = () => (choice.type === InvestmentType.PRIME_SIP_MF ? choice.plusDay : choice.sipDay);
  const set = (change: Partial<Choice>) => {
    choice = { ...choice, ...change };
    for (const listener of [...listeners]) listener();
  };

  /** Why the chosen kind can't be bought at all, whatever the amount; empty if it can. */
  const unavailableReason = () => {
    if (!isSold && !isVirtualFolio(terms)) return NOT_SOLD;
    const isOther = terms.sipEnabled !== terms.lumpSumEnabled && isSIP(choice.type) !== terms.sipEnabled;
    if (isOther) return ONLY[terms.sipEnabled ? 'sip' : 'lumpsum'];
    const hasNoDay = choice.type === InvestmentType.SIP_MF && terms.sipEnabled && !days.includes(choice.sipDay);
    return hasNoDay ? 'Please choose another date: this fund does not take SIPs on this one any more' : '';
  };

  return {
    get terms() {
      return terms;
    },
    /** Applies newer terms: while the screen is open, the fund may change them and the user may buy elsewhere. */
    updateTerms(newer: Cart, isOnSale: boolean) {
      terms = withSipOffer(newer);
      days = daysOf(terms);
      isSold = isOnSale;
      set({});
    },
    /** The days of the month that are offered for a monthly SIP. */
    get days() {
      return days;
    },
    hasPlus,
    get choice() {
      return choice;
    },
    set,
    amount,
    setAmount(next: number) {
      isAmountEntered = true;
      set(isSIP(choice.type) ? { sipAmount: next } : { lumpsumAmount: next });
    },
    /** Whether the user has begun to enter an amount, even if it equals the suggested one. */
    isAmountEntered: () => isAmountEntered,
    /** With practice money, the wallet limits the amount once it is loaded. */
    setWallet(next: Wallet) {
      wallet = next;
      set({});
    },
    sipDate,
    decision: (): Decision => ({ type: choice.type, amount: amount(), sipDate: sipDate() }),
    /** Why the amount is refused; empty when it is fine. */
    problem: () =>
      unavailableReason() ||
      FundInvestScreenUtils.validatePageDetails(choice.type, choice.sipAmount, choice.lumpsumAmount, terms, wallet)
        .errorMessage,
    /** False if nothing can be ordered, whatever the amount, as for a weekly SIP+. */
    isOffered: () =>
      (terms.sipEnabled || terms.lumpSumEnabled) &&
      !(choice.type === InvestmentType.PRIME_SIP_MF && choice.plusCycle === 'Weekly'),
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

export type Purchase = ReturnType<typeof createPurchase>;

/** Re-renders the component when this value of the purchase changes. */
export function usePurchaseValue<T extends string | number | boolean>(
  purchase: Purchase,
  read: (purchase: Purchase) => T,
): T {
  const current = () => read(purchase);
  return useSyncExternalStore(purchase.subscribe, current, current);
}

/** The fund, for every analytics event of the invest screen. */
export const fundFields = ({ terms }: Purchase) => ({ productId: terms.productId, fundName: terms.name });

/** The purchase, for the analytics event of the invest button. */
export function pressDetails(purchase: Purchase) {
  const { terms, choice } = purchase;
  const { minAmount, minSipAmount, maxAmount, maxSipAmount, hasUserInvestedOnFund } = terms;
  return {
    investmentType: FundInvestScreenUtils.getInvestmentTypeAnalyticsText(choice.type),
    ...fundFields(purchase),
    investmentAmount: purchase.amount(),
    fundValidationInfo: { minAmount, minSipAmount, maxAmount, maxSipAmount },
    hasUserInvestedOnFund,
    ...(isSIP(choice.type)
      ? { sipDate: choice.sipDay, ...FundInvestScreenUtils.getSipDateLabels(purchase.sipDate()) }
      : null),
  };
}
