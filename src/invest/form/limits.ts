import { rupees } from '@/services/rupeeFormat';
import type { Cart } from '../cart';

/** No single investment may be larger, whatever the fund allows. */
const LARGEST = 500_000;

export type Limits = Pick<
  Cart,
  | 'minAmount'
  | 'minSipAmount'
  | 'maxAmount'
  | 'maxSipAmount'
  | 'sipMultipleAmount'
  | 'lumpsumMultipleAmount'
  | 'existingSip'
>;

/** The limits for an amount. A limit of 0 means that there is none; a running SIP counts towards the maximum. */
export const limitsOf = (isSip: boolean, cart: Limits) =>
  isSip
    ? { least: cart.minSipAmount, most: cart.maxSipAmount, step: cart.sipMultipleAmount, running: cart.existingSip }
    : { least: cart.minAmount, most: cart.maxAmount, step: cart.lumpsumMultipleAmount, running: 0 };

/** Why an amount is refused; empty when it is fine. */
export function amountProblem(amount: number, { least, most, step, running }: ReturnType<typeof limitsOf>): string {
  if (amount < least) return `Minimum investment amount is ${rupees(least)}`;
  if (amount === 0) return 'Please enter an amount';
  if (most > 0 && amount > most - running) {
    const active = running > 0 ? `.\nCurrent active SIP is ${rupees(running)}.` : '';
    return `Maximum investment amount is ${rupees(most)}${active}`;
  }
  if (step > 0 && amount % step !== 0) return `Amount should be in multiples of ₹ ${step}`;
  return amount > LARGEST ? `Maximum investment amount is ${rupees(LARGEST)}` : '';
}
