import type { InvestmentType } from '@/names/schemaEnums';
import type { Day } from '../days';
import { offerState } from '../funds/figures';
import type { Fund } from '../funds/table';

/** The largest amount for a single investment, whatever the fund allows. */
const LARGEST = 500_000;

/** The smallest redemption, unless the user redeems everything. */
export const LEAST_REDEMPTION = { amount: 500, units: 0.001 };
/** The smallest instant redemption in rupees. */
export const LEAST_AT_ONCE = 1;

export interface Investment {
  readonly type: InvestmentType;
  readonly amount: number;
  /** Day of the month of a SIP. */
  readonly sipDate: number | null;
}

/** The investor's existing investments in the fund. */
export interface Invested {
  readonly holdsFund: boolean;
  /** The monthly amount of the active SIPs in the fund. */
  readonly runningSip: number;
}

const rupees = (amount: number) => `₹ ${amount.toLocaleString('en-IN')}`;

export const isSip = (type: InvestmentType): boolean => type === 'SIP_MF' || type === 'PRIME_SIP_MF';

/** The reason why the fund does not offer this type of investment, or null. */
export function unavailableReason(fund: Fund, { type, sipDate }: Investment, today: Day): string | null {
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

/** The reason why the amount is not accepted, or null. */
export function amountProblem(fund: Fund, { type, amount }: Investment, invested: Invested): string | null {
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
