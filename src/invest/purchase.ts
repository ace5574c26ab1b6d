import { useSyncExternalStore } from 'react';
import { InvestmentType } from '@/names/schemaEnums';
import { FundUtils, isSIP } from '@/services/fundUtils';
import { type Cart, isVirtualFolio, NOT_SOLD } from './cart';
import { FundInvestScreenUtils, offersPrimeSip } from './FundInvestScreenUtils';

export const PLUS_CYCLES = ['Monthly', 'Weekly'] as const;

/** What the user has set on the invest screen. Each kind keeps its amount while the other one is on view. */
export interface Choice {
  type: InvestmentType;
  sipAmount: number;
  lumpsumAmount: number;
  sipDay: number;
  /** SIP+ has a day of its own, any from 1 to 28. */
  plusDay: number;
  plusCycle: (typeof PLUS_CYCLES)[number];
}

type Wallet = Parameters<typeof FundInvestScreenUtils.validatePageDetails>[4];

const LATEST_PLUS_DAY = 28;

/** Of a fund that takes one kind of order. */
export const ONLY = {
  sip: 'Only SIP is available for this fund',
  lumpsum: 'Only Lumpsum is available for this fund',
};

/**
 * A purchase in the making. Its parts follow just what they show, so that typing an amount redraws the amount and
 * not the page.
 */
export function createPurchase(cart: Cart, now = new Date()) {
  const hasPlus = offersPrimeSip(cart);
  const daysOf = (by: Cart) => FundUtils.getAllowedSipDates(by.allowedSipDates);
  // Without a common day there is no monthly SIP to be had.
  const withSipOffer = (by: Cart): Cart => ({ ...by, sipEnabled: by.sipEnabled && (hasPlus || daysOf(by).length > 0) });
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

  const amount = () => (isSIP(choice.type) ? choice.sipAmount : choice.lumpsumAmount);
  const set = (change: Partial<Choice>) => {
    choice = { ...choice, ...change };
    for (const listener of [...listeners]) listener();
  };

  /** Why nothing of the chosen kind is to be had, whatever the amount. */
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
    /** The terms may change, and the user may buy of the same fund elsewhere, while the screen lies open. */
    updateTerms(newer: Cart, isOnSale: boolean) {
      terms = withSipOffer(newer);
      days = daysOf(terms);
      isSold = isOnSale;
      set({});
    },
    /** The days of the month on offer for a monthly SIP. */
    get days() {
      return days;
    },
    hasPlus,
    get choice() {
      return choice;
    },
    set,
    amount,
    setAmount: (next: number) => set(isSIP(choice.type) ? { sipAmount: next } : { lumpsumAmount: next }),
    /** Practice money limits the amount as soon as the wallet is known. */
    setWallet(next: Wallet) {
      wallet = next;
      set({});
    },
    sipDate: () => (choice.type === InvestmentType.PRIME_SIP_MF ? choice.plusDay : choice.sipDay),
    /** Why the amount is refused; empty when it is fine. */
    problem: () =>
      unavailableReason() ||
      FundInvestScreenUtils.validatePageDetails(choice.type, choice.sipAmount, choice.lumpsumAmount, terms, wallet)
        .errorMessage,
    /** False for what no fund takes yet, whatever the amount. */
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

/** Follows one fact of a purchase: a text, a number or a flag. */
export function usePurchaseValue<T extends string | number | boolean>(
  purchase: Purchase,
  read: (purchase: Purchase) => T,
): T {
  const current = () => read(purchase);
  return useSyncExternalStore(purchase.subscribe, current, current);
}

/** What every report of the invest screen says of the fund. */
export const fundFields = ({ terms }: Purchase) => ({ productId: terms.productId, fundName: terms.name });

/** What a press of the invest button tells of the purchase. */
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
