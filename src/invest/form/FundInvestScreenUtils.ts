import {
  detailsToInvest,
  getRouteNameByKyc,
  hasBankDetails,
  hasNomineeDetails,
  isPennyDropPending,
} from '@/app/user/accountDetails';
import { MINIMUM_SIP_INTERVAL } from '@/names/constants';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { InvestmentType } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate } from '@/services/dates';
import { isSIP } from '@/services/fundUtils';
import { rupees } from '@/services/rupeeFormat';
import { type Cart, isVirtualFolio } from '../cart';
import { getInvestmentTypeText } from '../openPayment';
import { amountProblem, type Limits, limitsOf } from './limits';

export interface Verdict {
  valid: boolean;
  errorMessage: string;
}

type Terms = Limits & Pick<Cart, 'folioType'>;

/** Why an amount is refused; empty when it is fine. */
function problemWith(amount: number, isSip: boolean, cart: Terms, wallet?: { amount?: number | null } | null): string {
  const problem = amountProblem(amount, limitsOf(isSip, cart));
  if (problem) return problem;
  const available = wallet?.amount || 0;
  if (wallet && isVirtualFolio(cart) && (!available || amount > available)) {
    return `Maximum available virtual amount is ${rupees(available)}`;
  }
  return '';
}

function validatePageDetails(
  type: InvestmentType,
  sipAmount: number,
  lumpsumAmount: number,
  cart: Terms,
  wallet?: { amount?: number | null } | null,
): Verdict {
  const isSip = isSIP(type);
  const errorMessage = problemWith(isSip ? sipAmount : lumpsumAmount, isSip, cart, wallet);
  return { valid: !errorMessage, errorMessage };
}

/**
 * Index of the first offered day that, in next month, is at least `MINIMUM_SIP_INTERVAL` days away; 0 if there is none.
 */
function getDefaultSipDateIndex(days: readonly number[], now = new Date()): number {
  const lengthOfMonth = new Date(now.getFullYear(), now.getMonth() + 1, 0).getDate();
  const earliest = now.getDate() + MINIMUM_SIP_INTERVAL - lengthOfMonth;
  return Math.max(
    0,
    days.findIndex((day) => day >= earliest),
  );
}

/** The first instalment is paid today. The next one must be at least `MINIMUM_SIP_INTERVAL` days later. */
function getSipDateLabels(day: number, now = new Date()) {
  const earliest = new Date(now);
  earliest.setDate(earliest.getDate() + MINIMUM_SIP_INTERVAL);
  const next = new Date(now.getFullYear(), now.getMonth(), day);
  while (next < earliest) next.setMonth(next.getMonth() + 1);
  return { firstSipDate: getFormattedDate(now, true, true), nextSipDate: getFormattedDate(next, true, true) };
}

/** If a fund offers SIP+, it replaces the monthly SIP. Practice money can't be invested in a SIP+. */
export const offersPrimeSip = (cart: Pick<Cart, 'monthlyPrimeSipEnabled' | 'folioType'>): boolean =>
  Boolean(cart.monthlyPrimeSipEnabled) && !isVirtualFolio(cart);

/** The requested kind if the fund allows it, otherwise one that the fund does allow. */
function getDefaultInvestmentType(
  cart: Pick<Cart, 'type' | 'sipEnabled' | 'lumpSumEnabled' | 'monthlyPrimeSipEnabled' | 'folioType'>,
): InvestmentType {
  if (cart.type === InvestmentType.LUMPSUM_MF && cart.lumpSumEnabled) return InvestmentType.LUMPSUM_MF;
  if (offersPrimeSip(cart)) return InvestmentType.PRIME_SIP_MF;
  return cart.sipEnabled ? InvestmentType.SIP_MF : InvestmentType.LUMPSUM_MF;
}

/** Height of the bottom bar on the invest screens. Toasts are shown above it. */
const ABOVE_BAR = 72;

function showErrorBanner(
  text: string,
  backgroundColor: string,
  more: Pick<ToastOptions, 'about' | 'bottomOffset' | 'validFor'> = {},
): void {
  toast.show({ text, backgroundColor, bottomOffset: ABOVE_BAR, ...more });
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { label: 'Pop Up', message: text } });
}

/** The rules of the invest screen, and how it shows an error. */
export const FundInvestScreenUtils = {
  showErrorBanner,
  getSipDateLabels,
  getDefaultSipDateIndex,
  validatePageDetails,
  ...detailsToInvest,
  hasBankDetails,
  hasNomineeDetails,
  isPennyDropPending,
  getInvestmentTypeAnalyticsText: getInvestmentTypeText,
  getDefaultInvestmentType,
  isSipInvestment: isSIP,
  getRouteNameByKyc,
  isVirtualFolio,
};
