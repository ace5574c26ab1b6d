import type { InvestmentType } from '@/names/schemaEnums';
import type { Day } from '../days';
import { offerState } from '../funds/figures';
import type { Fund } from '../funds/table';

/** No single investment may be larger, whatever the fund allows. */
const LARGEST = 500_000;

/** Less than this is not sold, unless it is everything. */
export const LEAST_REDEMPTION = { amount: 500, units: 0.001 };
/** Rupees that are paid out at once. */
export const LEAST_AT_ONCE = 1;

export interface Wish {
  readonly type: InvestmentType;
  readonly amount: number;
  /** Day of the month of a SIP. */
  readonly sipDate: number | null;
}

/** What the investor has in the fund already. */
export interface Invested {
  readonly holdsFund: boolean;
  /** Rupees a month that already flow into the fund. */
  readonly runningSip: number;
}

const rupees = (amount: number) => `₹ ${amount.toLocaleString('en-IN')}`;

export const isSip = (type: InvestmentType): boolean => type === 'SIP_MF' || type === 'PRIME_SIP_MF';

/** Why a fund can't be bought this way at all; null when it can. */
export function closedTo(fund: Fund, { type, sipDate }: Wish, today: Day): string | null {
  const state = offerState(fund, today);
  if (!fund.onSale || fund.mode !== 'DIRECT' || state === 'UPCOMING' || state === 'CLOSED') {
    return `${fund.name} is not open for investment.`;
  }
  const allowed = { LUMPSUM_MF: fund.takesLumpsum, SIP_MF: fund.takesSip, PRIME_SIP_MF: fund.takesSipPlus };
  if (!(type in allowed) || !allowed[type as keyof typeof allowed]) {
    return `${fund.name} does not take this kind of investment.`;
  }
  if (isSip(type) && !(sipDate && fund.sipDates.includes(sipDate))) {
    return `Choose a SIP date that ${fund.name} offers.`;
  }
  return null;
}

/** Why an amount is refused; null when it is fine. */
export function refusedAmount(fund: Fund, { type, amount }: Wish, invested: Invested): string | null {
  const sip = isSip(type);
  const first = sip ? fund.minSip : fund.minLumpsum;
  const least = !sip && invested.holdsFund ? (fund.minFurther ?? first) : first;
  const step = sip ? fund.sipStep : fund.lumpsumStep;
  const most = sip ? fund.maxSip : fund.maxLumpsum;
  if (amount < least) return `Minimum investment amount is ${rupees(least)}`;
  if (most && amount > most - (sip ? invested.runningSip : 0)) return `Maximum investment amount is ${rupees(most)}`;
  if (step && amount % step !== 0) return `Amount should be in multiples of ₹ ${step}`;
  return amount > LARGEST ? `Maximum investment amount is ${rupees(LARGEST)}` : null;
}
