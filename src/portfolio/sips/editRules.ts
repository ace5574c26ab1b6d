import { rupees } from '@/services/rupeeFormat';

/** The days that every month has. */
export const SIP_DAYS = Array.from({ length: 28 }, (_, index) => String(index + 1));

/** The initial day of the wheel: that of the SIP, otherwise today's. Days that some months lack become the 28th. */
export const firstDay = (sipDate: string | null | undefined, today: Date): number =>
  Math.min(SIP_DAYS.length, Number(sipDate) || today.getDate());

type Limit = number | null | undefined;

/** Why a SIP can't have this amount; empty if it can. `existing` is the monthly sum of the other SIPs in the fund. */
export function validatePageData(amount: number, least: Limit, step: Limit, existing: Limit, most: Limit): string {
  const others = existing ?? 0;
  if (least && amount < least) return `Minimum investment amount is ${rupees(least)}`;
  if (most && most > 0 && amount > most - others) {
    const rest = others > 0 ? `.\nCurrent active SIP is ${rupees(others)}.` : '';
    return `Maximum investment amount is ${rupees(most)}${rest}`;
  }
  if (step && amount % step !== 0) return `Amount should be in multiples of ₹ ${step}`;
  return '';
}
